using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>How the source is cut and repeated along one axis: a piece at the start, a middle that repeats, and a piece at the end.</summary>
    public sealed class AxisSettings
    {
        public SectionMode sectionMode = SectionMode.ByVertices;

        /// <summary>In metres: how far the first piece reaches into the source.</summary>
        public float startSectionLength;

        /// <summary>In metres: how far the last piece reaches into the source.</summary>
        public float endSectionLength;

        /// <summary>How many rows of corners the first piece has.</summary>
        public int startSectionVertices;

        /// <summary>It has one more.</summary>
        public bool startSectionInclusive;

        /// <summary>How many rows of corners the last piece has.</summary>
        public int endSectionVertices;

        /// <summary>It has one more.</summary>
        public bool endSectionInclusive;

        public Direction direction = Direction.Positive;
        public SizeMode sizeMode = SizeMode.ByLength;
        public StepMode stepMode = StepMode.SameHeight;
        public Axis stepAxis = Axis.Y;

        /// <summary>In metres for each copy, for steps of one's own.</summary>
        public float stepDistance;

        public int IgnoredStartRows => startSectionVertices + (startSectionInclusive ? 1 : 0);

        public int IgnoredEndRows => endSectionVertices + (endSectionInclusive ? 1 : 0);

        public bool HasSections => sectionMode == SectionMode.ByVertices
            ? IgnoredStartRows > 0 || IgnoredEndRows > 0
            : startSectionLength > 0f || endSectionLength > 0f;

        /// <summary>A copy with numbers that can be built.</summary>
        internal AxisSettings ToSafe(SafeNumbers values)
        {
            var safe = (AxisSettings)MemberwiseClone();
            safe.startSectionLength = values.Keep(nameof(startSectionLength), startSectionLength, 0f, LargestSize);
            safe.endSectionLength = values.Keep(nameof(endSectionLength), endSectionLength, 0f, LargestSize);
            safe.startSectionVertices = values.Keep(nameof(startSectionVertices), startSectionVertices, 0, MeshSlicer.MAX_VERTICES);
            safe.endSectionVertices = values.Keep(nameof(endSectionVertices), endSectionVertices, 0, MeshSlicer.MAX_VERTICES);
            safe.stepDistance = values.Keep(nameof(stepDistance), stepDistance, -LargestSize, LargestSize);
            safe.stepAxis = (Axis)values.Keep(nameof(stepAxis), (int)stepAxis, 0, 2);
            return safe;
        }
    }
}
