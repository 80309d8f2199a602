using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>
/// The piece of the level's route that a ramp follows on the map, as points in the ramp's own space. Their heights don't count.
/// </summary>
public sealed class RampTrack
{
    private readonly Vector3[] _path;
    private readonly float[] _cumulativePathDistance;

    public RampTrack(IReadOnlyList<Vector3> path)
    {
        _path = [.. path.Select(static point => point with { Y = 0f })];
        _cumulativePathDistance = new float[_path.Length];
        for (int i = 1; i < _path.Length; i++)
            _cumulativePathDistance[i] = _cumulativePathDistance[i - 1] + Vector3.Distance(_path[i - 1], _path[i]);
    }

    /// <summary>The place at a share of the way, whatever its length.</summary>
    public Vector3 GetPathPosition(float x01)
    {
        if (_path.Length == 0) return Vector3.Zero;
        float distance = Numbers.Clamp01(x01) * _cumulativePathDistance[^1];
        if (distance <= 0f) return _path[0];
        if (distance >= _cumulativePathDistance[^1]) return _path[^1];

        int next = Array.BinarySearch(_cumulativePathDistance, distance);
        if (next < 0) next = ~next;
        return Between(next - 1, next, distance);
    }

    /// <summary>The place after so many metres, for levels that were built on an old route: it cuts across every other point.</summary>
    public Vector3 GetPathPosition_LEGACY(float distance)
    {
        if (_path.Length == 0) return Vector3.Zero;
        int low = 0;
        int high = _path.Length - 1;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (_cumulativePathDistance[middle].Distance(distance) < 0.001f) return _path[middle];
            if (distance < _cumulativePathDistance[middle]) high = middle;
            else low = middle;
        }

        int step = Math.Min(2, _path.Length - 1);
        int first = Math.Min(low, _path.Length - 1 - step);
        return Between(first, first + step, distance);
    }

    private Vector3 Between(int a, int b, float distance)
    {
        float from = _cumulativePathDistance[a];
        float span = _cumulativePathDistance[b] - from;
        return span > 0f ? Vector3.Lerp(_path[a], _path[b], Numbers.Clamp01((distance - from) / span)) : _path[b];
    }
}
