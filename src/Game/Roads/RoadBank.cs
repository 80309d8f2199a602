using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Roads;

/// <summary>Builds the slope on one side of a road, from the road's edge outwards.</summary>
internal sealed class RoadBank(RoadBuilder.BankParameters shape, bool isLeft, float roadWidth)
{
    private readonly Vector3[] _ring = new Vector3[shape.TriCount + 1];
    private readonly Vector2[] _uvs = new Vector2[shape.TriCount + 1];

    public Messi Strip { get; } = new();

    /// <param name="edge">A point of the road's edge.</param>
    /// <param name="right">Across the road, with a length of 1.</param>
    /// <param name="distance">Metres from the road's start.</param>
    public void Add(Vector3 edge, Vector3 right, float distance)
    {
        FillRing(edge, isLeft ? -right : right);
        FillUVs(distance / roadWidth);

        // Both banks run from left to right, so that both look up.
        if (isLeft)
        {
            Array.Reverse(_ring);
            Array.Reverse(_uvs);
        }

        Strip.AddVertices(_ring, overridedUVs: _uvs);
    }

    private void FillRing(Vector3 edge, Vector3 outwards)
    {
        _ring[0] = edge;
        for (int i = 1; i < _ring.Length; i++)
        {
            float u = i / (float)shape.TriCount;
            float height = shape.Profile?.At(u) ?? 1f - u;
            Vector3 point = edge + outwards * (u * shape.Width) + Vector3.UnitY * ((height - 1f) * shape.Height);
            _ring[i] = point + Vector3.UnitY * GetBump(point);
        }
    }

    private float GetBump(Vector3 point)
    {
        if (shape.NoiseBumpHeight <= 0f || shape.NoiseBumpSize <= 0f) return 0f;
        return (2f * Noise.Perlin(point.X / shape.NoiseBumpSize, point.Z / shape.NoiseBumpSize) - 1f) * shape.NoiseBumpHeight;
    }

    /// <summary>The road's picture goes on over the bank: it lies between 0 and 1 across the road.</summary>
    private void FillUVs(float along)
    {
        float distance = 0f;
        for (int i = 0; i < _ring.Length; i++)
        {
            if (i > 0) distance += Vector3.Distance(_ring[i - 1], _ring[i]);
            float across = distance / roadWidth;
            _uvs[i] = new Vector2(isLeft ? -across : 1f + across, along);
        }
    }
}
