using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Terrain;

public sealed partial class MeshGenerator
{
    /// <summary>Bumps in a surface.</summary>
    public sealed class NoiseParameters
    {
        /// <summary>Metres up and down; 0 for none.</summary>
        public float NoiseBumpHeight;

        /// <summary>Metres from bump to bump.</summary>
        public float NoiseBumpSize = 20f;

        /// <summary>Pushes all sides of a body about, not only the upper one up and down.</summary>
        public bool AffectAllSides;

        public float NoiseSeed;

        public bool IsActive => NoiseBumpHeight > 0f && NoiseBumpSize > 0f;

        public Vector2 NoiseSeedOffset => SeedOffset(NoiseSeed);

        /// <summary>How far a seed shifts the place where noise is looked up.</summary>
        public static Vector2 SeedOffset(float seed) => new(78.233f * seed, 39.425f * seed);

        /// <summary>The point, raised or lowered by the bumps at its place.</summary>
        public Vector3 ApplyNoise(Vector3 point)
        {
            if (!IsActive) return point;
            Vector2 place = new Vector2(point.X, point.Z) / NoiseBumpSize + NoiseSeedOffset;
            return point + Vector3.UnitY * (Swing(place.X, place.Y) * NoiseBumpHeight);
        }

        /// <summary>The point, pushed along all three axes.</summary>
        public Vector3 ApplyNoiseToAllSides(Vector3 point)
        {
            Vector3 place = point / MathF.Max(0.01f, NoiseBumpSize);
            Vector2 seed = NoiseSeedOffset;
            var push = new Vector3(
                Swing(seed.X + place.Y, seed.Y + place.Z),
                Swing(seed.X + place.X, seed.Y + place.Z),
                Swing(seed.X + place.X, seed.Y + place.Y));
            return point + push * NoiseBumpHeight;
        }

        /// <summary>Metres that a body is pushed outwards or inwards at a place of its cross-section.</summary>
        /// <param name="along">Where on its way.</param>
        public float BumpAt(Vector2 place, float along)
        {
            if (!IsActive) return 0f;
            Vector2 at = (place + new Vector2(along, -along)) / NoiseBumpSize + NoiseSeedOffset;
            return Swing(at.X, at.Y + 1000f) * NoiseBumpHeight;
        }

        internal NoiseParameters ToSafe(SafeNumbers values) => new()
        {
            NoiseBumpHeight = values.Keep(nameof(NoiseBumpHeight), NoiseBumpHeight, 0f, 1000f),
            NoiseBumpSize = values.Keep(nameof(NoiseBumpSize), NoiseBumpSize, 0f, 1e5f),
            AffectAllSides = AffectAllSides,
            NoiseSeed = values.Keep(nameof(NoiseSeed), NoiseSeed, -1e4f, 1e4f),
        };

        private static float Swing(float x, float y) => 2f * Noise.Perlin(x, y) - 1f;
    }
}
