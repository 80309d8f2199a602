namespace Korvalo.Game.Levels;

public sealed partial class PhysicsObject
{
    /// <summary>Whose directions the axes are.</summary>
    public enum RotatingType
    {
        /// <summary>Those of old levels, which only fit things that were never turned.</summary>
        Legacy,

        /// <summary>The world's.</summary>
        Global,

        /// <summary>The thing's own.</summary>
        Local,
    }
}
