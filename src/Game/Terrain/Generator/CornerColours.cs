using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>What the corners of a surface are coloured with.</summary>
public sealed record CornerColours
{
    /// <summary>Lamps will add their light, so that all begins dark.</summary>
    public bool ReceivesVertexLight { get; init; }

    /// <summary>For all corners where there are no spots.</summary>
    public Colour Default { get; init; } = Colour.Black;

    /// <summary>Metres from spot to spot; 0 for none.</summary>
    public float SpotSize { get; init; }

    /// <summary>How dark spots are, from 0 to 1.</summary>
    public float SpotAmount { get; init; }

    /// <summary>How little of the surface they cover, from 0 to 1.</summary>
    public float SpotBalance { get; init; }

    public float SpotSeed { get; init; }

    /// <summary>Replaces the colours by those that belong to the present places.</summary>
    public void MakeVertexColors(SurfaceBody body)
    {
        body.Colours.Clear();
        body.Colours.EnsureCapacity(body.Vertices.Count);
        Vector4 even = ReceivesVertexLight ? Colour.Black.ToVector() : Default.ToLinear();
        bool hasSpots = !ReceivesVertexLight && SpotSize > 0f;
        float exponent = -0.6931472f / MathF.Log(Math.Clamp(1f - SpotBalance, 0.001f, 0.999f));
        Vector2 seed = MeshGenerator.NoiseParameters.SeedOffset(SpotSeed);
        foreach (Vector3 vertex in body.Vertices)
        {
            if (!hasSpots)
            {
                body.Colours.Add(even);
                continue;
            }

            float noise = Noise.Perlin(seed.X + vertex.X / SpotSize, seed.Y + vertex.Z / SpotSize);
            body.Colours.Add(new Vector4(float.Lerp(1f, MathF.Pow(noise, exponent), Numbers.Clamp01(SpotAmount))));
        }
    }
}
