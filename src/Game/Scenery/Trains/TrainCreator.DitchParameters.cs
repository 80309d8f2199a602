using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    /// <summary>The ground on both sides of a track: a ditch, or a bank that it runs on. Lengths in metres.</summary>
    public sealed class DitchParameters
    {
        private const int MostPoints = 64;

        public bool CreateDitch = true;

        /// <summary>Heights from the outer rim at 0 to the track at 1: 1 is as high as the track bed, 0 lies <see cref="Depth"/> lower.</summary>
        public Curve Curve = Curve.EaseInOut();

        /// <summary>Level ground beside the rails.</summary>
        public float ExtraWidthNextToRailroad = 0.5f;

        /// <summary>Of each side.</summary>
        public float Width = 6f;

        public float Depth = 4f;

        /// <summary>How many points <see cref="Curve"/> is drawn by, for each metre across.</summary>
        public float TrianglesPerMeter = 1f;

        /// <summary>Degrees that the track turns from one cross-section to the next.</summary>
        public float MaxAngle = 1f;

        /// <summary>Metres that the picture covers.</summary>
        public float UvScale = 20f;

        public TrainData.TerrainMaterial TerrainMaterial = TrainData.TerrainMaterial.Desert;
        public bool ShouldOverrideMaterial;
        public Material? OverridedMaterial;

        internal DitchParameters ToSafe(SafeNumbers values)
        {
            var safe = (DitchParameters)MemberwiseClone();
            safe.Curve = values.Keep(nameof(Ditch) + nameof(Curve), Curve) ?? Curve.Constant(1f);
            safe.ExtraWidthNextToRailroad = values.Keep(nameof(ExtraWidthNextToRailroad), ExtraWidthNextToRailroad, -10f, 100f);
            safe.Width = values.Keep(nameof(Ditch) + nameof(Width), Width, 0f, 500f);
            safe.Depth = values.Keep(nameof(Ditch) + nameof(Depth), Depth, -500f, 500f);
            safe.TrianglesPerMeter = values.Keep(nameof(TrianglesPerMeter), TrianglesPerMeter, 0f, MostPoints / MathF.Max(safe.Width, 1f));
            safe.UvScale = values.Keep(nameof(Ditch) + nameof(UvScale), UvScale, 0.01f, 10000f);
            return safe;
        }
    }
}
