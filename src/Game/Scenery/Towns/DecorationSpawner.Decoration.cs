using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Towns;

public sealed partial class DecorationSpawner
{
    /// <summary>One kind of thing, and how it may stand. Distances are metres from the route, angles degrees.</summary>
    public sealed class Decoration
    {
        public SceneObject? Prefab;
        public bool IsPrefabSet;

        /// <summary>How often it comes up, compared to the others.</summary>
        public float Weight = 1f;

        public float MinX = 7f;
        public float MaxX = 15f;

        /// <summary>It leans with the ground.</summary>
        public bool SnapOnGroundNormal;

        public bool RandomizeRotation = true;
        public float MinRotation = -180f;
        public float MaxRotation = 180f;
        public bool RandomizeScale = true;
        public float MinScale = 0.8f;
        public float MaxScale = 1.2f;

        /// <summary>Some stand between the route and the camera.</summary>
        public bool SpawnOnForeground;

        public float ForegroundMinX = 6f;
        public float ForegroundMaxX = 10f;

        /// <summary>How many of them do, from 0 to 1.</summary>
        public float ForegroundPercentage01 = 0.05f;
    }
}
