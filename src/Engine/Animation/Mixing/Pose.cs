using System.Numerics;

namespace Korvalo.Engine.Animation.Mixing;

/// <summary>Place and turn of one part within the part above.</summary>
internal record struct Pose(Vector3 Position, Quaternion Rotation);
