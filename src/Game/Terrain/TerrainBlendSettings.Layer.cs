namespace Korvalo.Game.Terrain;

public sealed partial class TerrainBlendSettings
{
    /// <summary>Where one picture lies.</summary>
    public sealed partial class Layer
    {
        public AutomaticPaintType type = AutomaticPaintType.Altitude;

        /// <summary>By height from the lowest (0) to the highest place (1), or by slope from flat (0) to upright (1).</summary>
        public float rangeMin;

        public float rangeMax = 1f;

        /// <summary>How softly it ends beyond its range.</summary>
        public float falloff = 0.05f;

        /// <summary>The picture's place among those of the terrain; -1 paints nothing.</summary>
        public int TextureIndex = -1;

        public LayerMode mode = LayerMode.Full;

        /// <summary>In metres: how far a valley or ridge is looked for.</summary>
        public float analysisScale = 10f;

        /// <summary>In metres: how deep a valley, or how high a ridge, is painted fully.</summary>
        public float depth = 0.5f;

        /// <summary>In metres: how far the paint reaches beyond.</summary>
        public float spread;

        /// <summary>In metres: the size of spots.</summary>
        public float scatterScale = 20f;

        /// <summary>Share of the ground that spots cover.</summary>
        public float scatterDensity = 0.5f;

        public float scatterSoftness = 0.2f;
    }
}
