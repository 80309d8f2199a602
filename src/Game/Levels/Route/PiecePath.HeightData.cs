namespace Korvalo.Game.Levels.Route;

public sealed partial class PiecePath
{
    /// <summary>How the way rises and falls above its own height.</summary>
    public sealed class HeightData
    {
        /// <summary>Metres between the points that <see cref="RebuildHeightPoints"/> makes.</summary>
        public float HeightPointSpacing = 10f;

        public List<HeightControlPoint> HeightPoints = [];
    }
}
