using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>The room in which particles begin. Ahead is its z axis.</summary>
public sealed class EmitterShape
{
    public EmitterKind Kind = EmitterKind.Cone;

    /// <summary>In metres from the object.</summary>
    public Vector3 Position;

    /// <summary>In degrees.</summary>
    public Vector3 Rotation;

    /// <summary>For a box its sides in metres; stretches the others.</summary>
    public Vector3 Scale = Vector3.One;

    /// <summary>Of the ball, or of the cone's foot, in metres.</summary>
    public float Radius;

    /// <summary>Between the middle of the cone and its edge, in degrees.</summary>
    public float Angle = 25f;

    /// <summary>Leaves out the inside of a ball or foot.</summary>
    public bool IsHollow;

    /// <summary>0 keeps to the way ahead, 1 goes anywhere.</summary>
    public float Scatter;

    /// <summary>Draws a place and a direction in the object's own space.</summary>
    internal (Vector3 Place, Vector3 Way) Pick(RandomSource random)
    {
        (Vector3 place, Vector3 way) = Kind switch
        {
            EmitterKind.Box => (new Vector3(random.Fraction() - 0.5f, random.Fraction() - 0.5f, random.Fraction() - 0.5f), Vector3.UnitZ),
            EmitterKind.Ball => PickInBall(random),
            _ => PickInCone(random),
        };
        if (Scatter > 0f) way = Vector3.Lerp(way, random.Direction(), Scatter).ToDirection();
        Quaternion turn = Rotation == Vector3.Zero ? Quaternion.Identity : Rotations.FromEuler(Rotation);
        return (Position + Vector3.Transform(place * Scale, turn), Vector3.Transform(way, turn));
    }

    private (Vector3 Place, Vector3 Way) PickInBall(RandomSource random)
    {
        Vector3 way = random.Direction();
        return (way * (IsHollow ? Radius : Radius * MathF.Cbrt(random.Fraction())), way);
    }

    private (Vector3 Place, Vector3 Way) PickInCone(RandomSource random)
    {
        // What begins farther out leans farther out.
        float outwards = IsHollow ? 1f : MathF.Sqrt(random.Fraction());
        (float y, float x) = MathF.SinCos(random.Fraction() * MathF.Tau);
        (float lean, float ahead) = MathF.SinCos(outwards * Angle * Rotations.ToRadians);
        return (new Vector3(x, y, 0f) * (outwards * Radius), new Vector3(x * lean, y * lean, ahead));
    }
}
