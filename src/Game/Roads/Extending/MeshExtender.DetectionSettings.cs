using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>How the spline is laid onto the ground below or above it. "forge bake" does that, and saves the way.</summary>
    public sealed class DetectionSettings
    {
        public bool enabled;
        public DetectionMode mode = DetectionMode.Colliders;

        /// <summary>Only these and what stands below them count as ground; all things where there are none.</summary>
        public List<SceneObject?> onlyDetect = [];

        /// <summary>In metres: how far apart the ground is looked for.</summary>
        public float sampleSpacing = 5f;

        /// <summary>In metres: how far above and below the spline.</summary>
        public float searchDistance = 100f;
    }
}
