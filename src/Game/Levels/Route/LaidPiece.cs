using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Route;

/// <summary>A piece where it lies in the world, level at one height. Places on it run from 0 at its start to 1 at its end.</summary>
internal sealed class LaidPiece
{
    private readonly PathPiece _piece;
    private readonly Vector3 _centre;

    /// <param name="start01">Its place in the chain: the progress at its start and its end.</param>
    public LaidPiece(PathPiece piece, Vector3 start, Vector3 direction, float start01, float end01)
    {
        _piece = piece;
        Start = start;
        StartDirection = direction;
        Start01 = start01;
        End01 = end01;
        Length = piece.GetPieceLength();
        _centre = start + direction.TurnAboutUp(piece.Angle >= 0f ? 90f : -90f) * piece.Radius;
        End = IsCircle ? GetPoint(1f) : start + direction * piece.Length;
        EndDirection = GetDirection(1f);
    }

    public bool IsCircle => _piece.IsCircle;

    public float Angle => IsCircle ? _piece.Angle : 0f;

    public float Radius => IsCircle ? _piece.Radius : 0f;

    /// <summary>Metres.</summary>
    public float Length { get; }

    public float Start01 { get; }

    public float End01 { get; }

    public Vector3 Start { get; }

    public Vector3 StartDirection { get; }

    public Vector3 End { get; }

    public Vector3 EndDirection { get; }

    /// <summary>Lays pieces one behind the other.</summary>
    /// <param name="length">Metres that they have together.</param>
    public static LaidPiece[] Chain(List<PathPiece> pieces, float length, Vector3 place, Vector3 direction)
    {
        var chain = new LaidPiece[pieces.Count];
        float progress = 0f;
        for (int i = 0; i < chain.Length; i++)
        {
            float end = progress + pieces[i].GetPieceLength() / length;
            chain[i] = new LaidPiece(pieces[i], place, direction, progress, end);
            (place, direction, progress) = (chain[i].End, chain[i].EndDirection, end);
        }

        return chain;
    }

    public Vector3 GetPoint(float t) =>
        IsCircle ? _centre + (Start - _centre).TurnAboutUp(t * _piece.Angle) : Vector3.Lerp(Start, End, t);

    public Vector3 GetDirection(float t) => StartDirection.TurnAboutUp(t * Angle);

    /// <summary>The nearest point of the piece.</summary>
    /// <param name="t">Where on the piece that is.</param>
    public Vector3 GetClosestPoint(Vector3 position, out float t)
    {
        if (!IsCircle) return GetClosestPointOnLine(position, out t);
        Helpers.GetClosestPointOnCircleArc_MultiLoop(position, Start, _centre, _piece.Angle, Vector3.UnitY, 0.5f, 0f, out t);
        return GetPoint(t);
    }

    /// <summary>
    /// The nearest point for someone who was on the piece a moment ago: t keeps near the previous one. On an arc the point is that of the
    /// whole circle, so nobody is held back at its ends.
    /// </summary>
    public Vector3 GetClosestPoint(Vector3 position, float previousT, out float t)
    {
        if (!IsCircle) return GetClosestPointOnLine(position, out t);
        float turn = MathF.Abs(_piece.Angle);
        float window = turn <= 0.0001f ? 0.2f : Math.Clamp(25f / turn, 0.005f, 0.2f);
        return Helpers.GetClosestPointOnCircleArc_MultiLoop(position, Start, _centre, Angle, Vector3.UnitY, previousT, window, out t);
    }

    /// <summary>Whether someone who was at a place of the piece a moment ago is still on it.</summary>
    public bool Holds(Vector3 position, float previousT)
    {
        position.Y = Start.Y;
        if (!IsCircle) return Helpers.IsProjectedPointInsideLineSegment(position, Start, End);

        // The ends of a full circle lie at the same place: only close to them they count.
        float turn = MathF.Abs(_piece.Angle);
        float nearEnds = 30f / turn;
        if (turn > 359f && previousT > nearEnds && previousT < 1f - nearEnds) return true;

        return previousT < 0.5f
            ? Vectors.AngleBetween(position - Start, StartDirection) < 90f
            : Vectors.AngleBetween(position - End, EndDirection) > 90f;
    }

    /// <summary>Of those who are not on the piece: whether they are before it and not behind it.</summary>
    public bool IsAheadOf(Vector3 position)
    {
        const float farApart = 5f;
        if (Start.DistanceIgnoreY(End) > farApart) return position.DistanceIgnoreY(Start) < position.DistanceIgnoreY(End);
        return Vectors.AngleBetween(position - Start, StartDirection) > 90f;
    }

    private Vector3 GetClosestPointOnLine(Vector3 position, out float t)
    {
        Vector3 point = Helpers.GetClosestPointOnLineSegment(position, Start, End);
        t = Helpers.InverseLerp(Start, End, point);
        return point;
    }
}
