using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>A line through points, at least two, that is asked for places by the share of its length.</summary>
internal sealed class TrackLine
{
    private readonly Vector3[] _points;
    private readonly float[] _metres;

    /// <param name="countsHeights">False for a line whose length is that of its shadow on the ground.</param>
    public TrackLine(Vector3[] points, bool countsHeights)
    {
        _points = points;
        _metres = new float[points.Length];
        for (int i = 1; i < points.Length; i++)
        {
            Vector3 way = points[i] - points[i - 1];
            _metres[i] = _metres[i - 1] + (countsHeights ? way : way with { Y = 0f }).Length();
        }
    }

    public float Length => _metres[^1];

    public Vector3 End => _points[^1];

    /// <summary>It ends where it begins.</summary>
    public bool IsClosed => Vector3.Distance(_points[0], End) < 0.5f;

    public Vector3 StartDirection => (_points[1] - _points[0]).ToDirection();

    /// <summary>Before its start it stays there; behind its end it goes straight on.</summary>
    /// <param name="isLooping">Behind its end it begins anew.</param>
    /// <param name="dontLoop">Of a line that does so: it stays at its end.</param>
    public Vector3 GetPoint(float t01, bool isLooping, bool dontLoop = false)
    {
        if (t01 > 1f && !isLooping) return End + (End - _points[^2]).ToDirection() * ((t01 - 1f) * Length);
        if (isLooping && !dontLoop) t01 -= MathF.Max(MathF.Floor(t01), 0f);

        float metres = t01 * Length;
        int found = Array.BinarySearch(_metres, metres);
        int next = Math.Clamp(found < 0 ? ~found : found, 1, _points.Length - 1);
        float way = _metres[next] - _metres[next - 1];
        float share = way > 0f ? Numbers.Clamp01((metres - _metres[next - 1]) / way) : 0f;
        return Vector3.Lerp(_points[next - 1], _points[next], share);
    }
}
