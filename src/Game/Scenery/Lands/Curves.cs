using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

public static class Curves
{
    /// <summary>That many points, evenly spaced, on a smooth line through the given ones.</summary>
    public static Vector3[] Even(Vector3[] knots, int count)
    {
        var spline = new Spline();
        foreach (Vector3 knot in knots) spline.Add(new Knot(knot), TangentMode.AutoSmooth);
        return [.. Enumerable.Range(0, count).Select(i => spline.Position(i / (count - 1f)))];
    }
}
