using System.Numerics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Curves that are drawn towards a few points: for ropes and all that hangs.</summary>
public static class Bezier
{
    private const int MostPoints = 16;

    private static readonly float[] Factorial = CountFactorials();

    /// <summary>The place on the curve, from the first point at 0 to the last one at 1.</summary>
    public static Vector3 GetPoint(float t, List<Vector3> controlPoints)
    {
        if (controlPoints.Count > MostPoints + 1)
        {
            D.Log("You have used more than 16 control points. The maximum control points allowed is 16.");
            controlPoints.RemoveRange(MostPoints, controlPoints.Count - MostPoints);
        }

        if (controlPoints.Count == 0) return Vector3.Zero;
        if (t <= 0f) return controlPoints[0];
        if (t >= 1f) return controlPoints[^1];

        Vector3 point = Vector3.Zero;
        int last = controlPoints.Count - 1;
        for (int i = 0; i <= last; i++) point += Bernstein(last, i, t) * controlPoints[i];
        return point;
    }

    /// <summary>How much the point i of n + 1 counts at a place.</summary>
    public static float Bernstein(int n, int i, float t) => MathF.Pow(1f - t, n - i) * MathF.Pow(t, i) * Binomial(n, i);

    public static float Binomial(int n, int i) => Factorial[n] / (Factorial[i] * Factorial[n - i]);

    /// <summary>Metres along the curve, measured between so many places on it.</summary>
    public static float GetCurveLength(List<Vector3> controlPoints, int accuracy)
    {
        float length = 0f;
        for (int i = 1; i < accuracy; i++)
        {
            float step = 1f / (accuracy - 1);
            length += Vector3.Distance(GetPoint((i - 1) * step, controlPoints), GetPoint(i * step, controlPoints));
        }

        return length;
    }

    private static float[] CountFactorials()
    {
        var factorials = new float[MostPoints + 1];
        factorials[0] = 1f;
        for (int i = 1; i < factorials.Length; i++) factorials[i] = factorials[i - 1] * i;
        return factorials;
    }
}
