using System.Numerics;

namespace Korvalo.Game.Levels.Route;

/// <content>
/// Lays along the way what was planned straight: x to its right, y up, z metres from its start. Before the start and behind the end it
/// goes straight on.
/// </content>
public sealed partial class PiecePath
{
    public Vector3 Lay(Vector3 planned)
    {
        (Vector3 place, Vector3 ahead) = GetFrame(planned.Z);
        return place + Vector3.Cross(Vector3.UnitY, ahead) * planned.X + Vector3.UnitY * planned.Y;
    }

    /// <summary>Degrees about the up axis, from the world's forward.</summary>
    public float GetHeading(float metres) => PathPosition.GetAngle(GetFrame(metres).Ahead);

    /// <summary>Whether the way turns anywhere between two places, in metres from its start.</summary>
    public bool IsBent(float from, float to)
    {
        Initialize();
        return Array.Exists(_pieces, piece => piece.Angle != 0f && piece.Start01 * _length < to && piece.End01 * _length > from);
    }

    /// <summary>Finds the plan of a place again, on the nearest part of the way.</summary>
    public Vector3 Straighten(Vector3 place) => Straighten(place, GetClosestPathPosition(place).Percentage01 * Length);

    /// <summary>The same on a part of the way that is known, in metres from its start.</summary>
    public Vector3 Straighten(Vector3 place, float metres)
    {
        (Vector3 middle, Vector3 ahead) = GetFrame(metres);
        Vector3 off = place - middle;

        // Beyond its ends the way goes on, between them it has no nearer place.
        return new Vector3(Vector3.Dot(off, Vector3.Cross(Vector3.UnitY, ahead)), off.Y, metres + Vector3.Dot(off, ahead));
    }

    private (Vector3 Place, Vector3 Ahead) GetFrame(float metres)
    {
        Initialize();
        if (_pieces.Length == 0) return (Transform.Position + GetFlatForward() * metres, GetFlatForward());
        if (metres <= 0f) return (_pieces[0].Start + _pieces[0].StartDirection * metres, _pieces[0].StartDirection);

        float begin = 0f;
        foreach (LaidPiece piece in _pieces)
        {
            if (metres <= begin + piece.Length) return (piece.GetPoint((metres - begin) / piece.Length), piece.GetDirection((metres - begin) / piece.Length));
            begin += piece.Length;
        }

        return (_pieces[^1].End + _pieces[^1].EndDirection * (metres - begin), _pieces[^1].EndDirection);
    }
}
