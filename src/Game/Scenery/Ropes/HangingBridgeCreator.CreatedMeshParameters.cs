using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ropes;

public sealed partial class HangingBridgeCreator
{
    /// <summary>The planks. Two numbers are the least and the greatest, in metres where nothing else is said.</summary>
    public sealed class CreatedMeshParameters
    {
        /// <summary>Lets each plank break away when a train comes. Such a bridge has neither ropes nor poles.</summary>
        public bool IsTrainDestroyableBridge;

        /// <summary>Makes it solid down to a metre below its planks.</summary>
        public bool UseThickColliders;

        /// <summary>Along the bridge.</summary>
        public Vector2 PlankWidth = new(0.4f, 0.4f);

        public Vector2 PlankThickness = new(0.25f, 0.3f);

        /// <summary>Across the bridge.</summary>
        public Vector2 PlankLength = new(2f, 2.2f);

        public Vector2 PlankGap = new(0f, 0.2f);

        /// <summary>Degrees by which planks lie askew, to either side.</summary>
        public Vector2 YAngle = new(0f, 2f);

        /// <summary>Shows four boards above each other. Without it the game's own planks serve.</summary>
        public Material? Material;

        /// <summary>Shown where a plank breaks.</summary>
        public Template? OnDestroyParticleSystem;

        /// <summary>The share of planks that show it.</summary>
        public float OnDestroyParticleSystemFrequency01 = 0.2f;

        /// <summary>The same in numbers that can be built.</summary>
        internal CreatedMeshParameters ToSafe(SafeNumbers values)
        {
            var safe = (CreatedMeshParameters)MemberwiseClone();
            safe.PlankWidth = Keep(values, nameof(PlankWidth), PlankWidth, 0.1f, 10f);
            safe.PlankThickness = Keep(values, nameof(PlankThickness), PlankThickness, 0.01f, 10f);
            safe.PlankLength = Keep(values, nameof(PlankLength), PlankLength, 0.1f, 100f);
            safe.PlankGap = Keep(values, nameof(PlankGap), PlankGap, 0f, 10f);
            safe.YAngle = Keep(values, nameof(YAngle), YAngle, -45f, 45f);
            return safe;
        }

        private static Vector2 Keep(SafeNumbers values, string name, Vector2 range, float min, float max) =>
            new(values.Keep(name, range.X, min, max), values.Keep(name, range.Y, min, max));
    }
}
