using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Rides;

/// <summary>
/// A level road from the origin onwards, of straight pieces (their length, 0) and circular ones (their radius, and the degrees that they
/// turn to the right).
/// </summary>
public sealed class CurvedRoad(params (float Size, float Turn)[] pieces) : OpenRoad(Vector3.Zero, Vector3.UnitZ)
{
    private const float Stride = 0.05f;

    private readonly List<(Vector3 Place, float Angle)> _points = Draw(pieces);
    private readonly Dictionary<int, int> _lastIndices = [];

    public float Length => _points.Count * Stride;

    public override bool IsCurvedLevel => true;

    public override PathPosition GetPathPosition(Vector3 position, int pathTrackingId)
    {
        int index = _lastIndices.GetValueOrDefault(pathTrackingId);
        while (index < _points.Count - 2 && IsBeyond(index + 1, position)) index++;
        while (index > 0 && !IsBeyond(index, position)) index--;
        _lastIndices[pathTrackingId] = index;

        (Vector3 place, float angle) = _points[index];
        float share = Vector3.Dot(position - place, DirectionOf(angle)) / Stride;
        float exact = angle + Numbers.ShortestTurn(angle, _points[index + 1].Angle) * Numbers.Clamp01(share);
        return new PathPosition(Vector3.Lerp(place, _points[index + 1].Place, share), exact, (index + share) / _points.Count);
    }

    private static List<(Vector3 Place, float Angle)> Draw((float Size, float Turn)[] pieces)
    {
        var points = new List<(Vector3, float)>();
        Vector3 place = Vector3.Zero;
        float angle = 0f;
        foreach ((float size, float turn) in pieces)
        {
            float length = turn == 0f ? size : size * MathF.Abs(turn) * Rotations.ToRadians;
            int count = (int)MathF.Round(length / Stride);
            for (int i = 0; i < count; i++)
            {
                points.Add((place, angle));
                place += DirectionOf(angle + turn / count / 2f) * Stride;
                angle += turn / count;
            }
        }

        return points;
    }

    private static Vector3 DirectionOf(float angle) => new PathPosition(default, angle, 0f).Forward;

    private bool IsBeyond(int index, Vector3 position) =>
        Vector3.Dot(position - _points[index].Place, DirectionOf(_points[index].Angle)) >= 0f;
}
