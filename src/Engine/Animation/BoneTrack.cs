using System.Numerics;

namespace Korvalo.Engine.Animation;

/// <summary>The poses of one part of a model in a clip, evenly spaced in time. A single one holds throughout.</summary>
/// <param name="target">The part's name; the whole model without any.</param>
/// <param name="restPosition">Where it stands in its own model when nothing moves it. Others move by as much from their own.</param>
public sealed class BoneTrack(string target, Vector3 restPosition)
{
    public string Target => target;

    public Vector3 RestPosition => restPosition;

    public Vector3[] Positions { get; init; } = [];

    public Quaternion[] Rotations { get; init; } = [];
}
