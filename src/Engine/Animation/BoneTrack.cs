using System.Numerics;

namespace Korvalo.Engine.Animation;

/// <summary>The poses of one part of a model in a clip, evenly spaced in time; a single one holds throughout.</summary>
public sealed class BoneTrack(string target, Vector3 restPosition, Quaternion restRotation)
{
    public string Target => target;

    /// <summary>Where it stands in its model when nothing moves it.</summary>
    public Vector3 RestPosition => restPosition;

    public Quaternion RestRotation => restRotation;

    public Vector3[] Positions { get; set; } = [];

    public Quaternion[] Rotations { get; set; } = [];
}
