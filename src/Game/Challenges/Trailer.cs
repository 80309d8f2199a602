using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Challenges;

/// <summary>Hangs on the bike, loaded with barrels that must not be hit.</summary>
public partial class Trailer : Component
{
    /// <summary>There is one.</summary>
    public static bool IsActive => false;
}
