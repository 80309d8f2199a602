using System.Numerics;

namespace Korvalo.Game.Levels.Route;

/// <summary>Collects points of a route that lie evenly apart.</summary>
internal static class RouteAhead
{
    /// <param name="distance">Metres that the points cover, unless the route ends before.</param>
    /// <param name="spacing">Metres between two points.</param>
    public static Vector3[] Collect(ILevelPathImpl route, PathPosition start, float distance, float spacing)
    {
        var points = new List<Vector3> { start.Position };
        float step = spacing / route.LevelDistance;
        float count = MathF.Ceiling(distance / spacing);
        for (int i = 1; i < count; i++)
        {
            float progress = start.Percentage01 + step * i;
            if (progress > 1f) break;
            points.Add(route.GetPathPosition(progress).Position);
        }

        return [.. points];
    }
}
