namespace Korvalo.Game.Screens.Framework.Lists;

public sealed partial class ScrollSnap
{
    /// <summary>Where a drag leads.</summary>
    public enum ScrollDir
    {
        None = 0,

        /// <summary>To earlier pages.</summary>
        Left = 1,

        /// <summary>To later pages.</summary>
        Right = 2,
    }
}
