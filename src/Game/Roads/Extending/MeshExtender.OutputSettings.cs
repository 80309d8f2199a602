using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>What is done to the finished run.</summary>
    public sealed class OutputSettings
    {
        public SeamMode seams = SeamMode.Weld;

        /// <summary>In metres: corners as near as this are at the same place.</summary>
        public float weldTolerance = 0.001f;

        /// <summary>Shades the run anew by its shape.</summary>
        public bool recalculateNormals;

        /// <summary>Draws flat stretches with as few triangles as possible.</summary>
        public bool useTriangleSimplifier = true;

        public SimplifierUvs simplifierUvs = SimplifierUvs.AllowWholeTileRepeats;

        /// <summary>A copy with numbers that can be built.</summary>
        internal OutputSettings ToSound(SoundValues values)
        {
            var sound = (OutputSettings)MemberwiseClone();
            sound.weldTolerance = values.Keep(nameof(weldTolerance), weldTolerance, 0.00001f, 1f);
            return sound;
        }
    }
}
