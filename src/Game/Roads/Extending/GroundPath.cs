using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Lays a path onto the ground, as far as there is any above or below it.</summary>
internal static class GroundPath
{
    private const int DETECTION_MAX_SAMPLES = 2048;

    /// <param name="spacing">How far apart the ground is looked for.</param>
    /// <param name="reach">How far above and below the path.</param>
    /// <param name="findGround">Answers the first ground from one point to another.</param>
    /// <returns>None where there is no ground at all.</returns>
    public static Spline? Lay(BendPlan bend, float spacing, float reach, Func<Vector3, Vector3, Vector3?> findGround)
    {
        SplinePath path = bend.Path;
        int count = (int)Math.Clamp(MathF.Ceiling(path.Length / spacing), 1f, DETECTION_MAX_SAMPLES);
        List<float> distances = [.. Enumerable.Range(0, count + 1).Select(i => path.Length * i / count), .. path.GetKinksBefore(path.Length)];
        SplinePath.Straighten(distances);

        SplineFrame[] frames = [.. distances.Select(path.EvaluateFrame)];
        Vector3 offset = Vector3.Transform(TravelAxis.ToSide(bend.AxisIndex, bend.Offset), TravelAxis.TravelAxisBasis(bend.AxisIndex));
        Vector3 up = Vector3.UnitY * reach;
        float?[] drops = [.. frames.Select(FindDrop)];
        if (Array.TrueForAll(drops, static drop => drop is null)) return null;

        var spline = new Spline();
        for (int i = 0; i < frames.Length; i++)
        {
            Vector3 place = frames[i].Position - Vector3.UnitY * GetDrop(drops, distances, i);
            bool isKink = path.Kinks.Any(kink => MathF.Abs(kink.Distance - distances[i]) <= SplinePath.SPLINE_KINK_SNAP);
            spline.Add(new Knot(place, Rotation: frames[i].Rotation), isKink ? TangentMode.Linear : TangentMode.AutoSmooth);
        }

        return spline;

        float? FindDrop(SplineFrame frame)
        {
            Vector3 place = frame.Position + Vector3.Transform(offset, frame.Rotation);
            return findGround(place + up, place - up) is { } ground ? place.Y - ground.Y : null;
        }
    }

    /// <summary>Where no ground was found, it lies between its neighbours.</summary>
    private static float GetDrop(float?[] drops, List<float> distances, int index)
    {
        if (drops[index] is { } found) return found;
        int before = Array.FindLastIndex(drops, index, static drop => drop is not null);
        int after = Array.FindIndex(drops, index, static drop => drop is not null);
        if (before < 0) return drops[after]!.Value;
        if (after < 0) return drops[before]!.Value;
        float t = (distances[index] - distances[before]) / (distances[after] - distances[before]);
        return float.Lerp(drops[before]!.Value, drops[after]!.Value, t);
    }
}
