using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Containers that carry a track, stacked from its lower side down.</summary>
internal static class ContainerStack
{
    private const float Length = 6.12f;
    private const float Storey = 2.59f;

    /// <summary>Metres below the path, where its slab ends.</summary>
    private const float Slab = 0.32f;

    /// <summary>Metres towards the camera, so that the slab's front lies behind them.</summary>
    private const float Forward = 0.55f;

    private const float Width = 2.46f;

    /// <summary>Metres that they reach into each other, and over the end of the slab.</summary>
    private const float Overlap = 0.12f;

    private static readonly string[] Paints = ["front_1", "front_2", "front_3", "front_4"];

    /// <param name="levels">How many lie on each other.</param>
    public static Mesh Build(ColourScheme colours, Track track, float from, float to, int seed, int levels)
    {
        var random = new RandomSource(seed);
        var heap = new BoxHeap("containers", colours);
        int count = Math.Max(1, (int)MathF.Round((to - from) / Length));
        float distance = (to - from) / count;
        for (int i = 0; i < count; i++)
        {
            float z = from + (i + 0.5f) * distance;
            float top = float.PositiveInfinity;
            float thickness = float.PositiveInfinity;
            for (float side = -0.5f; side <= 0.5f; side += 0.1f)
            {
                top = MathF.Min(top, track.HeightAt(z + side * distance));
                thickness = MathF.Min(thickness, track.GetThickness(z + side * distance));
            }

            for (int level = 1; level <= levels; level++)
            {
                float foot = top - Slab - level * Storey;
                if (top - foot > thickness) break;
                heap.AddContainer(new Vector3(Forward, foot, z), Paints[random.Whole(0, Paints.Length)], distance + Overlap);

                // Of those behind, one sees only the ends.
                heap.Add(new Vector3(Forward - Width, foot + Storey * 0.5f, z), new Vector3(Width, Storey, distance + Overlap), Paints[random.Whole(0, Paints.Length)]);
                if (i > 0 && i < count - 1) continue;
                foreach (float x in (ReadOnlySpan<float>)[Forward, Forward - Width]) heap.AddDoors(new Vector3(x, foot, z), distance + Overlap, i == 0 ? -1f : 1f);
            }
        }

        return heap.ToMesh();
    }
}
