using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Route.Legacy;

/// <summary>A route through many points. All that is measured on it is measured on the map; its places lie at height 0.</summary>
internal sealed class RouteLine
{
    private readonly Vector3[] _points;
    private readonly Vector3[] _directions;

    /// <summary>The progress at each point, heights included.</summary>
    private readonly float[] _distance01;

    /// <param name="points">Two at least.</param>
    public RouteLine(List<Vector3> points)
    {
        _points = [.. points];
        _directions = new Vector3[points.Count];
        _distance01 = new float[points.Count];

        double length = 0d;
        var distances = new double[points.Count];
        for (int i = 1; i < points.Count; i++)
        {
            length += Vector3.Distance(points[i - 1], points[i]);
            distances[i] = length;
            _directions[i - 1] = ((points[i] - points[i - 1]) with { Y = 0f }).ToDirection();
        }

        _directions[^1] = _directions[^2];
        if (length > 0d) _distance01 = Array.ConvertAll(distances, distance => (float)(distance / length));
    }

    private int Last => _points.Length - 1;

    /// <summary>The progress at a point of the line.</summary>
    public float GetProgress(int index) => _distance01[index];

    /// <summary>The index of the nearest point of all.</summary>
    public int FindNearest(Vector3 position)
    {
        int nearest = 0;
        for (int i = 1; i < _points.Length; i++)
        {
            if (GetDistance(position, i) < GetDistance(position, nearest)) nearest = i;
        }

        return nearest;
    }

    /// <summary>Goes from point to point, forward and then back, as long as they come nearer.</summary>
    public int Walk(Vector3 position, int index)
    {
        while (index < Last && GetDistance(position, index + 1) < GetDistance(position, index)) index++;
        while (index > 0 && GetDistance(position, index - 1) < GetDistance(position, index)) index--;
        return index;
    }

    /// <summary>The place beside a position, on one of the two stretches that meet at a point.</summary>
    public PathPosition GetPlace(Vector3 position, int index)
    {
        bool isBefore = index == Last
            || (index > 0 && GetDistance(position, index - 1) < _points[index - 1].DistanceIgnoreY(_points[index]));
        int a = isBefore ? index - 1 : index;
        float t = Helpers.InverseLerp(_points[a] with { Y = 0f }, _points[a + 1] with { Y = 0f }, position with { Y = 0f });
        return GetPlace(a, t, float.Lerp(_distance01[a], _distance01[a + 1], t));
    }

    /// <summary>The place at a progress. Below 0 and above 1 the first and the last stretch go on.</summary>
    /// <param name="index">Where the search begins, and where it ends.</param>
    public PathPosition GetPlace(float progress, ref int index)
    {
        while (index < Last && GetGap(progress, index) > GetGap(progress, index + 1)) index++;
        while (index >= 2 && GetGap(progress, index) > GetGap(progress, index - 1)) index--;

        bool isBefore = index == Last || (index > 0 && GetGap(progress, index - 1) < _distance01[index] - _distance01[index - 1]);
        int a = isBefore ? index - 1 : index;
        return GetPlace(a, Helpers.InverseLerpUnclamped(_distance01[a], _distance01[a + 1], progress), progress);
    }

    /// <summary>The point behind which a progress falls.</summary>
    public int FindIndex(float progress)
    {
        int found = Array.BinarySearch(_distance01, progress);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, Last);
    }

    /// <summary>The points from the one nearest to a position on, more than half a metre apart.</summary>
    public Vector3[] GetPointsAhead(Vector3 position, float distance)
    {
        const float spacing = 0.5f;
        int index = FindNearest(position);
        var ahead = new List<Vector3> { _points[index] };
        while (++index <= Last && distance > 0f)
        {
            float way = _points[index].DistanceIgnoreY(ahead[^1]);
            if (way <= spacing) continue;
            ahead.Add(_points[index]);
            distance -= way;
        }

        return [.. ahead];
    }

    private PathPosition GetPlace(int a, float t, float progress)
    {
        Vector3 point = _points[a] + (_points[a + 1] - _points[a]) * t;
        Vector3 direction = Vector3.Lerp(_directions[a], _directions[a + 1], Numbers.Clamp01(t));
        return new PathPosition(point with { Y = 0f }, PathPosition.GetAngle(direction), progress);
    }

    private float GetDistance(Vector3 position, int index) => position.DistanceIgnoreY(_points[index]);

    private float GetGap(float progress, int index) => MathF.Abs(progress - _distance01[index]);
}
