namespace Korvalo.Game.Scenery.Crowds;

public sealed partial class CrowdAccessory
{
    /// <summary>Whose colours a hat has. Content holds the numbers.</summary>
    public enum ColorPool
    {
        Skin = 0,
        Torso = 1,

        /// <summary>It keeps its own.</summary>
        None = 2,
    }
}
