/*
 * Piles boxes into one mesh for a stretch of z: rows of stacked containers and perhaps a crane
 * beside the track, and towers with lit windows in the far row. Each stack, crane or tower first
 * sets the heap's frame for its own z, then asks the floor for a height and adds its boxes in
 * planned coordinates. Chance comes from one RandomSource per build, so a draw that is added,
 * dropped or moved changes what is placed after it.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Containers, cranes and blocks of flats, of a stretch along z at a time.</summary>
internal static class Harbour
{
    private const float Storey = 2.59f;
    private const float ContainerDistance = 6.5f;
    private const float TowerDistance = 6.6f;

    private static readonly float[] Rows = [-12f, -19f, -27f];
    /// <summary>
    /// Repeated names raise the odds: two picks in five are stack_4, as three in five are window_1
    /// below.
    /// </summary>
    private static readonly string[] Stacks = ["stack_1", "stack_2", "stack_3", "stack_4", "stack_4"];
    private static readonly string[] Lights = ["window_1", "window_1", "window_1", "window_2", "window_3"];

    public static Mesh Build(ColourScheme colours, ILandFloor floor, int seed, float from, float to)
    {
        var random = new RandomSource(seed);
        var heap = new BoxHeap("harbour", colours);
        // The quay draws first and the town goes on from there, so with the same seed BuildQuay
        // repeats this quay, but BuildTown need not repeat this town.
        AddQuay(heap, floor, random, from, to);
        AddTown(heap, floor, random, from, to);
        return heap.ToMesh();
    }

    /// <summary>Containers and a crane, beside the track.</summary>
    public static Mesh BuildQuay(ColourScheme colours, ILandFloor floor, int seed, float from, float to)
    {
        var heap = new BoxHeap("quay", colours);
        AddQuay(heap, floor, new RandomSource(seed), from, to);
        return heap.ToMesh();
    }

    /// <summary>Blocks of flats, in the far row.</summary>
    public static Mesh BuildTown(ColourScheme colours, ILandFloor floor, int seed, float from, float to)
    {
        var heap = new BoxHeap("town", colours);
        AddTown(heap, floor, new RandomSource(seed), from, to);
        return heap.ToMesh();
    }

    private static void AddQuay(BoxHeap heap, ILandFloor floor, RandomSource random, float from, float to)
    {
        for (int row = 0; row < Rows.Length; row++)
        {
            // Each row starts 2 m later than the one before. The first two get 0 to 2 levels, the
            // farthest 1 to 3.
            for (float z = from + row * 2f; z < to; z += ContainerDistance) Stack(heap, floor, random, Rows[row], z, random.Whole(0, 3) + (row > 1 ? 1 : 0));
        }

        if (random.Fraction() < 0.6f) AddCrane(heap, floor, random.Between(-62f, -42f), (from + to) * 0.5f);
    }

    private static void AddTown(BoxHeap heap, ILandFloor floor, RandomSource random, float from, float to)
    {
        for (float z = from; z < to; z += TowerDistance) AddTower(heap, floor, random, z);
    }

    private static void Stack(BoxHeap heap, ILandFloor floor, RandomSource random, float x, float z, int levels)
    {
        heap.Frame = floor.GetFrame(z);
        // Lay reads the heap's frame, so that must be set before. The bent place only serves to
        // question the floor.
        Vector3 place = Lay(heap, x, z);
        // At x = -12 the place must be more than 10 m from the track. A refused stack makes no
        // further draws.
        if (floor.IsInPit(place.X, place.Z) || !HasRoom(floor, place, -x)) return;
        float foot = floor.HeightAt(place.X, place.Z) - 0.1f;
        for (int level = 0; level < levels; level++)
            heap.AddContainer(new Vector3(x, foot + level * Storey, z + random.Between(-0.2f, 0.2f)), Stacks[random.Whole(0, Stacks.Length)]);
    }

    private static Vector3 Lay(BoxHeap heap, float x, float z)
    {
        var planned = new Vector3(x, 0f, z);
        return heap.Frame?.Lay(planned) ?? planned;
    }

    /// <summary>Round bends the track may come by again.</summary>
    private static bool HasRoom(ILandFloor floor, Vector3 place, float away) =>
        floor.DistanceTo(place.X, place.Z) > away - 2f && floor.IsSeen(place.X, place.Z);

    private static void AddCrane(BoxHeap heap, ILandFloor floor, float x, float z)
    {
        heap.Frame = floor.GetFrame(z);
        Vector3 place = Lay(heap, x, z);
        if (!HasRoom(floor, place, -x)) return;
        float foot = floor.HeightAt(place.X, place.Z);
        // Boxes go by centre and size, so the legs reach from 1 m below the ground to 31 m above
        // it.
        foreach (float side in (ReadOnlySpan<float>)[-7f, 7f]) heap.Add(new Vector3(x, foot + 15f, z + side), new Vector3(0.9f, 32f, 0.9f), "cliff");
        heap.Add(new Vector3(x, foot + 29f, z + 7f), new Vector3(1.2f, 1.6f, 46f), "cliff");
        heap.Add(new Vector3(x, foot + 14f, z), new Vector3(0.8f, 0.8f, 14f), "cliff");
        heap.Add(new Vector3(x, foot + 37f, z + 7f), new Vector3(0.9f, 16f, 0.9f), "cliff");
        heap.Add(new Vector3(x + 0.2f, foot + 45.4f, z + 7f), new Vector3(0.7f, 0.7f, 0.7f), "window_2", 1f);
    }

    /// <summary>A block of flats, some of its windows lit.</summary>
    private static void AddTower(BoxHeap heap, ILandFloor floor, RandomSource random, float z)
    {
        int deep = random.Whole(0, 3);
        float wide = random.Between(9f, 14f) * (1f + 0.2f * deep);
        float tall = random.Between(22f, 42f) + 8f * deep;
        float x = -105f - 45f * deep - random.Between(0f, 14f);
        heap.Frame = floor.GetFarFrame(z);
        // The lowest 20 m are sunk: a tower of 30 m shows 10 m above the far level.
        var foot = new Vector3(x, floor.FarLevelAt(x, z) - 20f, z);
        heap.Add(foot + new Vector3(0f, tall * 0.5f, 0f), new Vector3(wide, tall, wide), "ridge");
        heap.Add(foot + new Vector3(0f, tall + 1f, 0f), new Vector3(wide * 0.5f, 2f, wide * 0.4f), "ridge");

        int columns = (int)MathF.Round(wide / 1.9f);
        int rows = (int)MathF.Round(tall / 2.8f);
        // Windows count along a row, then upwards: with 5 columns, number 12 is the third in the
        // third row.
        for (int window = 0; window < columns * rows; window++)
        {
            if (random.Fraction() > 0.3f) continue;
            // The pane lies 0.1 m outside the wall that faces the track, or the tower's box would
            // cover it.
            var pane = new Vector3(wide * 0.5f + 0.1f, (window / columns + 0.49f) / rows * tall, ((window % columns + 0.5f) / columns - 0.5f) * wide);
            heap.AddWindow(foot + pane, 1f, 0.7f, Lights[random.Whole(0, Lights.Length)]);
        }
    }
}
