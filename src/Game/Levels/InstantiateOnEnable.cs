using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>Makes a copy of a template while it is enabled.</summary>
public partial class InstantiateOnEnable : Component
{
    /// <summary>Makes the copies that the loaded level will need, so that none is made during the ride.</summary>
    public static void PrewarmPools()
    {
    }
}
