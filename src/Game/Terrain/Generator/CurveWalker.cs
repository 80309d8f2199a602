using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Finds the curve of a spline that a place lies on. It is quick for those who walk ahead; going back starts anew.</summary>
public struct CurveWalker
{
    private int _curveIndex;

    /// <summary>The distance along the spline at which that curve begins.</summary>
    private float _start;

    /// <param name="t">A place along the whole spline, from 0 to 1.</param>
    /// <param name="curveT">The same place on the curve alone.</param>
    /// <returns>The number of the curve.</returns>
    public int Resolve(Spline spline, float t, out float curveT)
    {
        curveT = 0f;
        int count = spline.CurveCount;
        if (count == 0) return 0;
        float distance = (float.IsNaN(t) ? 1f : Numbers.Clamp01(t)) * spline.Length;
        if (distance < _start || _curveIndex >= count) (_curveIndex, _start) = (0, 0f);

        float start = _start;
        for (int curve = _curveIndex; curve < count; curve++)
        {
            float end = start + spline.CurveLength(curve);
            if (distance <= end)
            {
                (_curveIndex, _start) = (curve, start);
                curveT = spline.DistanceToU(curve, distance - start);
                return curve;
            }

            start = end;
        }

        // Sums of lengths may fall a little short of the whole.
        curveT = 1f;
        return count - 1;
    }
}
