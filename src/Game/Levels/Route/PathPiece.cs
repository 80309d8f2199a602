using Korvalo.Engine.Maths;

namespace Korvalo.Game.Levels.Route;

/// <summary>One piece of a <see cref="PiecePath"/>: a straight line or an arc.</summary>
public sealed class PathPiece
{
    public PieceType Type;

    /// <summary>Metres of a straight piece.</summary>
    public float Length = 50f;

    /// <summary>Metres.</summary>
    public float Radius = 15f;

    /// <summary>Degrees that an arc turns, at most one full circle: positive to the right, negative to the left.</summary>
    public float Angle = 40f;

    public bool IsLine => Type == PieceType.Straight;

    public bool IsCircle => Type == PieceType.Circle;

    public float GetPieceLength() => Type switch
    {
        PieceType.Straight => Length,
        PieceType.Circle => MathF.Abs(Angle * Rotations.ToRadians * Radius),
        _ => throw new NotImplementedException($"There are no pieces of type {Type}."),
    };

    public enum PieceType
    {
        Straight = 0,
        Circle = 1,
    }
}
