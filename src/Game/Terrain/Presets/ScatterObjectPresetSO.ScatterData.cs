using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Game.Scenery.Scatter;

namespace Korvalo.Game.Terrain.Presets;

public sealed partial class ScatterObjectPresetSO
{
    public sealed class ScatterData
    {
        /// <summary>For designers.</summary>
        public string Name = "";

        public Preset Preset;
        public PrefabScatter.ScatterAlgorithm Algorithm = PrefabScatter.ScatterAlgorithm.Poisson;
        public List<Template> ScatteredObjects = [];

        /// <summary>In metres.</summary>
        public float MinimumDistance = 1f;

        /// <summary>They are strewn when the level begins, and needn't be stored with it.</summary>
        public bool ScatterAtStart = true;

        /// <summary>They lie elsewhere each time.</summary>
        public bool RandomizeNoiseOnScatter;

        /// <summary>They lean with the ground.</summary>
        public bool UsePlaneNormal = true;

        /// <summary>In degrees.</summary>
        public Vector3 EulerAngleOffset;

        /// <summary>Least and most, in degrees.</summary>
        public Vector2 RandomizedYAngle;

        /// <summary>They turn by multiples of so many degrees; 0 for any angle.</summary>
        public float RotationStep;

        /// <summary>Least and most.</summary>
        public Vector2 RandomizedScale = Vector2.One;

        /// <summary>From 0 for none to 1 for all.</summary>
        public float ChanceToSpawn = 1f;

        public bool RandomizeOtherAxis = true;

        /// <summary>How sharply groves end.</summary>
        public float NoiseContrast = 0.5f;

        /// <summary>How much of the ground lies between groves.</summary>
        public float NoiseThreshold = 0.5f;

        public bool IsEvenSplit => Algorithm == PrefabScatter.ScatterAlgorithm.EvenSplitZAxis;

        public bool IsPerlin => Algorithm == PrefabScatter.ScatterAlgorithm.PerlinNoise;

        public bool ShowRandomizeOnEveryScatter =>
            ScatterAtStart && Algorithm is PrefabScatter.ScatterAlgorithm.Poisson or PrefabScatter.ScatterAlgorithm.PerlinNoise;

        public bool ShowMinimumRotationStep => RandomizedYAngle.X > 0f || RandomizedYAngle.Y > 0f;
    }
}
