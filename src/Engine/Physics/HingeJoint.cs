using Jitter2.Dynamics.Constraints;
using Korvalo.Engine.Content;

namespace Korvalo.Engine.Physics;

/// <summary>Lets its body turn about one axis of the other, like a door or the hitch of a trailer.</summary>
public sealed class HingeJoint : Joint
{
    private HingeAngle? _turn;

    /// <summary>Keeps the turn between <see cref="LowestAngle"/> and <see cref="HighestAngle"/>.</summary>
    [Stored]
    public bool HasLimits
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    }

    /// <summary>Degrees from how the two stood when the joint took hold.</summary>
    [Stored]
    public float LowestAngle
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    }

    /// <summary>Degrees from how the two stood when the joint took hold.</summary>
    [Stored]
    public float HighestAngle
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    }

    /// <summary>Degrees that the body has turned about the axis since the joint took hold.</summary>
    public float Angle => IsHolding ? (float)_turn!.Angle * Maths.Rotations.ToDegrees : 0f;

    private protected override void Build()
    {
        CreatePoint();
        _turn = CreateHingedTurn(0, HasLimits ? AngularLimit.FromDegree(LowestAngle, HighestAngle) : AngularLimit.Full);
    }
}
