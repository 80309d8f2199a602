using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Roads.Strips;

/// <summary>Heights that the makers of a level give it by hand, at points above its middle.</summary>
public sealed partial class Road
{
    private const string ControlPointsName = "ManualHeightControlPoints";

    /// <summary>The object below it that holds the points stays with the level. "forge bake" makes them first, and then has the road follow them.</summary>
    public bool UseManualHeightControlPoints;

    /// <summary>Metres between the points.</summary>
    public float ControlPointsGap = 60f;

    private void FollowControlPoints(List<Vector3> edges)
    {
        if (Object.FindChild(ControlPointsName) is { Children.Count: > 0 } points) SetPointHeightFromControlPoints(edges, points);
        else CreateControlPoints(edges);
    }

    private void CreateControlPoints(List<Vector3> edges)
    {
        var points = new SceneObject(ControlPointsName);
        Object.Children.Add(points);
        Vector3? last = null;
        for (int i = 0; i < edges.Count; i += 2)
        {
            Vector3 middle = (edges[i] + edges[i + 1]) / 2f;
            if (last is { } before && Vector3.Distance(before, middle) <= ControlPointsGap) continue;
            last = middle;
            var point = new SceneObject($"{points.Children.Count}");
            points.Children.Add(point);
            point.Transform.Position = middle;
        }
    }

    private static void SetPointHeightFromControlPoints(List<Vector3> edges, SceneObject points)
    {
        (int Pair, float Height)[] wanted = [.. points.Children
            .Select(point => (FindPair(edges, point.Transform.Position), point.Transform.Position.Y))
            .OrderBy(static point => point.Item1)];
        for (int i = 0; i < edges.Count; i++) edges[i] = edges[i] with { Y = GetEasedY(wanted, i / 2) };
    }

    /// <summary>The pair whose middle is the nearest on the map.</summary>
    private static int FindPair(List<Vector3> edges, Vector3 place) => Enumerable.Range(0, edges.Count / 2)
        .MinBy(pair => ((edges[2 * pair] + edges[2 * pair + 1]) / 2f).DistanceIgnoreY(place));

    private static float GetEasedY((int Pair, float Height)[] points, int pair)
    {
        int next = Array.FindIndex(points, point => point.Pair >= pair);
        if (next < 0) return points[^1].Height;
        if (next == 0 || points[next].Pair == pair) return points[next].Height;
        float share = (pair - points[next - 1].Pair) / (float)(points[next].Pair - points[next - 1].Pair);
        return float.Lerp(points[next - 1].Height, points[next].Height, Easing.EaseInOutQuad.At(share));
    }
}
