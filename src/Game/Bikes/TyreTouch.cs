using System.Numerics;
using Korvalo.Engine.Physics;

namespace Korvalo.Game.Bikes;

/// <summary>What rays all round a tyre felt. Angles are degrees from the tyre's lowest point, up to 180 at its top.</summary>
public struct TyreTouch
{
    private Vector3 _normals;

    public bool IsAny { get; private set; }
    public RayHit Nearest { get; private set; }
    public float LargestAngle { get; private set; }

    /// <summary>The highest touch in front of the axle.</summary>
    public RayHit Ahead { get; private set; }

    public float AheadAngle { get; private set; }

    /// <summary>False when the tyre is squeezed from opposite sides.</summary>
    public readonly bool HasDirection =>
        MathF.Abs(_normals.X) >= 0.1f || MathF.Abs(_normals.Y) >= 0.1f || MathF.Abs(_normals.Z) >= 0.1f;

    public void Add(in RayHit hit, float angle, bool isAhead)
    {
        if (!IsAny || hit.Distance < Nearest.Distance) Nearest = hit;
        IsAny = true;
        LargestAngle = MathF.Max(LargestAngle, angle);
        _normals += hit.Normal;

        if (!isAhead || angle <= AheadAngle) return;
        Ahead = hit;
        AheadAngle = angle;
    }
}
