using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Rides;

/// <summary>
/// The side view of a track, drawn like with a pen: it starts at the origin, heads forward and grows piece by piece.
/// X of a point is the distance forward, Y the height.
/// </summary>
public sealed class TrackProfile
{
    private const float FlatPiece = 1f;
    private const float CurvePiece = 0.5f;

    private readonly List<Vector2> _points = [Vector2.Zero];
    private readonly HashSet<int> _drops = [];
    private float _slope;

    public IReadOnlyList<Vector2> Points => _points;

    public Vector2 End => _points[^1];

    /// <summary>Whether the piece that ends at a point is a step down.</summary>
    public bool IsDrop(int index) => _drops.Contains(index);

    /// <summary>Starts elsewhere than at the origin.</summary>
    public static TrackProfile From(float forward, float height)
    {
        var profile = new TrackProfile();
        profile._points[0] = new Vector2(forward, height);
        return profile;
    }

    /// <summary>Goes straight on in the current direction.</summary>
    public TrackProfile Straight(float length, float pieceLength = FlatPiece)
    {
        int pieces = Math.Max(1, (int)MathF.Round(length / pieceLength));
        Vector2 start = End;
        Vector2 way = Direction * length;
        for (int i = 1; i <= pieces; i++) _points.Add(start + way * ((float)i / pieces));
        return this;
    }

    /// <summary>Bends by a number of degrees; positive bends upwards.</summary>
    public TrackProfile Bend(float radius, float degrees)
    {
        float length = radius * MathF.Abs(degrees) * Rotations.ToRadians;
        int pieces = Math.Max(1, (int)MathF.Ceiling(length / CurvePiece));
        float chord = 2f * radius * MathF.Sin(MathF.Abs(degrees) * Rotations.ToRadians / pieces / 2f);
        for (int i = 0; i < pieces; i++)
        {
            _slope += degrees / pieces / 2f;
            _points.Add(End + Direction * chord);
            _slope += degrees / pieces / 2f;
        }

        return this;
    }

    /// <summary>Goes from level ground to another height, where it is level again.</summary>
    /// <param name="length">Metres forward.</param>
    public TrackProfile Rise(float length, float height)
    {
        int pieces = Math.Max(2, (int)MathF.Ceiling(length / CurvePiece));
        Vector2 start = End;
        for (int i = 1; i <= pieces; i++)
        {
            float share = (float)i / pieces;
            _points.Add(start + new Vector2(length * share, height * (0.5f - 0.5f * MathF.Cos(share * MathF.PI))));
        }

        _slope = 0f;
        return this;
    }

    /// <summary>The same over so many hills, from each to a higher one.</summary>
    /// <param name="waveHeight">Metres from the top of each down to its foot ahead.</param>
    public TrackProfile RiseInWaves(float length, float height, int waves, float waveHeight)
    {
        if (waves == 0) return Rise(length, height);
        float half = length / waves / 2f;
        for (int i = 0; i < waves; i++) Rise(half, height / waves + waveHeight).Rise(half, -waveHeight);
        return this;
    }

    /// <summary>Breaks sharply into another slope, degrees from level.</summary>
    public TrackProfile Turn(float slope)
    {
        _slope = slope;
        return this;
    }

    /// <summary>Is level from here, and at this height to the last millimetre.</summary>
    public TrackProfile Level(float height)
    {
        _slope = 0f;
        _points[^1] = End with { Y = height };
        return this;
    }

    /// <summary>Goes straight to a point, and keeps its direction.</summary>
    public TrackProfile To(float forward, float height)
    {
        _points.Add(new Vector2(forward, height));
        return this;
    }

    /// <summary>Goes straight up or down by a height, as a kerb does.</summary>
    public TrackProfile Step(float height)
    {
        if (height < 0f) _drops.Add(_points.Count);
        _points.Add(End + new Vector2(0f, height));
        return this;
    }

    /// <summary>The height at a distance forward, on the first piece that covers it.</summary>
    public float HeightAt(float forward)
    {
        for (int i = 1; i < _points.Count; i++)
        {
            Vector2 a = _points[i - 1], b = _points[i];
            if (a.X <= forward && forward <= b.X && b.X > a.X) return a.Y + (b.Y - a.Y) * (forward - a.X) / (b.X - a.X);
        }

        throw new ArgumentOutOfRangeException(nameof(forward), forward, "The track doesn't reach there.");
    }

    private Vector2 Direction =>
        new(MathF.Cos(_slope * Rotations.ToRadians), MathF.Sin(_slope * Rotations.ToRadians));
}
