using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation.Rigs;

/// <summary>Bends an arm or a leg so that its hand or foot reaches a target.</summary>
public sealed class ReachConstraint : RigConstraint
{
    /// <summary>The hand or foot. The two bones above it bend.</summary>
    public Transform? Tip;

    public Transform? Target;

    /// <summary>Elbow or knee point this way. Without one they bend as their clip has it.</summary>
    public Transform? Hint;

    /// <summary>How much the tip turns with its target.</summary>
    public float TurnWeight = 1f;

    /// <summary>Tip and target stand to each other as they did when the rig was built; otherwise the tip takes the target's pose.</summary>
    public bool KeepsGrip = true;

    private Vector3 _gripPlace;
    private Quaternion _gripTurn = Quaternion.Identity;

    protected internal override void Measure()
    {
        _gripPlace = Vector3.Zero;
        _gripTurn = Quaternion.Identity;
        if (!KeepsGrip || Tip is null || Target is null) return;
        _gripPlace = Target.ToLocalPoint(Tip.Position);
        _gripTurn = Quaternion.Conjugate(Target.Rotation) * Tip.Rotation;
    }

    protected internal override void Solve()
    {
        if (Tip?.Parent is not { } lower || lower.Parent is not { } upper || Target is null) return;
        Vector3 place = Vector3.Lerp(Tip.Position, Target.ToWorldPoint(_gripPlace), Weight);

        // No limb reaches into its own shoulder, and there is no way there that it could point.
        if (Vector3.Distance(upper.Position, place) <= Rotations.SmallestLength) return;
        Quaternion turn = Quaternion.Slerp(Tip.Rotation, Target.Rotation * _gripTurn, Weight * TurnWeight);

        Bend(upper, lower, Tip, Vector3.Distance(upper.Position, place));
        upper.Rotation = Rotations.Between(Tip.Position - upper.Position, place - upper.Position) * upper.Rotation;
        if (Hint is not null) TurnToHint(upper, lower, place, Hint.Position, Weight);
        Tip.Rotation = turn;
    }

    /// <summary>Opens or closes the joint until tip and shoulder are so far apart.</summary>
    private static void Bend(Transform upper, Transform lower, Transform tip, float distance)
    {
        Vector3 back = upper.Position - lower.Position;
        Vector3 ahead = tip.Position - lower.Position;
        (float a, float b) = (back.Length(), ahead.Length());
        float reach = Math.Clamp(distance, MathF.Abs(a - b) + 1e-4f, (a + b) * 0.9999f);
        float wanted = MathF.Acos(Math.Clamp((a * a + b * b - reach * reach) / (2f * a * b), -1f, 1f)) * Rotations.ToDegrees;

        // A straight limb bends about its own side.
        Vector3 axis = Vector3.Cross(back, ahead);
        if (axis.Length() <= Rotations.SmallestLength * a * b) axis = upper.Right;
        lower.Rotation = Rotations.About(axis, wanted - Vectors.AngleBetween(back, ahead)) * lower.Rotation;
    }

    /// <summary>Turns the limb about its line from shoulder to tip, which both stay.</summary>
    private static void TurnToHint(Transform upper, Transform lower, Vector3 place, Vector3 hint, float weight)
    {
        Vector3 line = Vector3.Normalize(place - upper.Position);
        Vector3 joint = Across(lower.Position - upper.Position, line);
        Vector3 wanted = Across(hint - upper.Position, line);
        if (joint.Length() <= Rotations.SmallestLength || wanted.Length() <= Rotations.SmallestLength) return;
        upper.Rotation = Rotations.About(line, Vectors.SignedAngle(joint, wanted, line) * weight) * upper.Rotation;
    }

    private static Vector3 Across(Vector3 way, Vector3 line) => way - line * Vector3.Dot(way, line);
}
