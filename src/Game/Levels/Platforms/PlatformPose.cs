/*
 * Holds a local pose that PlatformElement reads once from its start and end transforms, blends
 * between while moving, and compares to tell whether it should spin instead.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Platforms;

/// <summary>How something stands within its parent.</summary>
internal readonly record struct PlatformPose(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public static PlatformPose Of(Transform thing) => new(thing.LocalPosition, thing.LocalRotation, thing.LocalScale);

    /// <summary>
    /// At share 0.25, x from 2 to 6 gives 3. Quaternion.Lerp takes the shorter way round, so a turn
    /// of 270 degrees runs as 90 the other way.
    /// </summary>
    public static PlatformPose Between(in PlatformPose start, in PlatformPose end, float share) => new(
        Vector3.Lerp(start.Position, end.Position, share),
        Quaternion.Lerp(start.Rotation, end.Rotation, share),
        Vector3.Lerp(start.Scale, end.Scale, share));

    /// <summary>So close that there is no way between the two.</summary>
    public bool IsSameAs(in PlatformPose other) =>
        Position.ApproximatelyEquals(other.Position, 0.01f)
        && Rotation.ApproximatelyEquals(other.Rotation, 0.1f)
        && Scale.ApproximatelyEquals(other.Scale, 0.1f);
}
