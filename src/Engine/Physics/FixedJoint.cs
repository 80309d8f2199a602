using System.Numerics;
using Jitter2.Dynamics.Constraints;

namespace Korvalo.Engine.Physics;

/// <summary>Holds two bodies together as if they were one.</summary>
public sealed class FixedJoint : Joint
{
    private BallSocket? _point;
    private FixedAngle? _turn;

    private protected override void Build()
    {
        _point = CreatePoint();
        _turn = CreateFixedTurn();
    }

    private protected override (float Force, float Torque) MeasureLoad() => (ToForce(_point!.Impulse), ToForce(_turn!.Impulse));
}
