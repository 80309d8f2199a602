using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Towns;

public sealed partial class RoadCreator
{
    /// <summary>One kind of thing in the row.</summary>
    public sealed class RoadObject : IStorageHooks
    {
        public Template? Prefab;
        public Vector3 Offset;

        /// <summary>Turns with the thing.</summary>
        public Vector3 LocalOffset;

        public float PrefabScalesX = 1f;
        public float PrefabScalesY = 1f;
        public float PrefabScalesZ = 1f;

        /// <summary>In metres.</summary>
        public float DistanceBetweenPrefabs;

        /// <summary>In degrees.</summary>
        public float YRotation;

        public float XRotation;

        /// <summary>It doesn't turn with the road.</summary>
        public bool IgnoreSplineRotation;

        public bool IsFallable = true;

        public void BeforeSaving()
        {
        }

        /// <summary>Once there were no sizes: nothing is so flat that it can't be seen.</summary>
        public void AfterLoading()
        {
            if (PrefabScalesX.ApproximatelyEquals(0f)) PrefabScalesX = PrefabScalesY = PrefabScalesZ = 1f;
        }
    }
}
