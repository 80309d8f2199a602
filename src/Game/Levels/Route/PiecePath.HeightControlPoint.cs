namespace Korvalo.Game.Levels.Route;

public sealed partial class PiecePath
{
    /// <summary>A point that the height profile runs through.</summary>
    public sealed class HeightControlPoint
    {
        /// <summary>Progress from 0 to 1.</summary>
        public float Position01;

        /// <summary>Metres above the way's own height.</summary>
        public float Y;
    }
}
