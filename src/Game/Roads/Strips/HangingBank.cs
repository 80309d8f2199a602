using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Roads.Strips;

/// <summary>Builds a slope whose segments turn down more and more, from the road's edge outwards.</summary>
/// <param name="random">Shared by both banks, the left one first.</param>
/// <param name="skipsNumbers">Leaves out one random number each time, as the seeds of some levels were chosen for.</param>
internal sealed class HangingBank(StripRoad.BankParameters shape, bool isLeft, DeterministicRandomNumberGenerator random, bool skipsNumbers)
{
    private readonly float[] _shares = new float[shape.TriCount];

    public Messi Strip { get; } = new();

    public void Add(in RoadPair pair) => Strip.AddVertices(GetBankVertices(isLeft ? pair.Left : pair.Right, pair.Forward, pair.Aside));

    /// <summary>Its points from left to right, as the road's are, so that both banks look up.</summary>
    private Vector3[] GetBankVertices(Vector3 start, Vector3 forward, Vector3 right)
    {
        if (skipsNumbers) random.Next();
        DrawShares();
        Vector3 outwards = isLeft ? -right : right;
        float turn = isLeft ? shape.Angle : -shape.Angle;
        var points = new Vector3[shape.TriCount + 1];
        points[0] = start;
        for (int i = 1; i < points.Length; i++)
        {
            float angle = turn * i / shape.TriCount;
            points[i] = points[i - 1] + outwards.TurnAbout(forward, angle) * (shape.Height * _shares[i - 1]);
        }

        if (isLeft) Array.Reverse(points);
        return points;
    }

    /// <summary>How much of the whole slope each segment takes.</summary>
    private void DrawShares()
    {
        float most = shape.TriCount > 1 && shape.MaxRandomTriangleDeltaSize >= 0.001f ? shape.MaxRandomTriangleDeltaSize / shape.Height : 0f;
        float sum = 0f;
        for (int i = 0; i < _shares.Length; i++) sum += _shares[i] = 1f / _shares.Length + (most > 0f ? random.NextFloat(0f, most) : 0f);
        for (int i = 0; i < _shares.Length; i++) _shares[i] /= sum;
    }
}
