using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Houses as one sees them from a roof among them: rows behind the track, each higher than the one before it.</summary>
public sealed class Town : LandPart
{
    private const float Storey = 3.4f;
    private const float Depth = 10f;

    /// <summary>The rows from near to far: metres behind the track, and how far below or above it their roofs are.</summary>
    private static readonly (float Away, float Low, float High, float Wide)[] Rows =
        [(17f, -9f, -3.5f, 1f), (32f, -6f, 2f, 1.12f), (52f, -4f, 9f, 1.24f), (80f, -2f, 20f, 1.36f)];

    private static readonly (float Away, float Low, float High, float Wide)[] FarRows = [(150f, 2f, 27f, 1f), (195f, 9f, 34f, 1f)];

    private static readonly string[] Walls = ["wall_1", "wall_2", "wall_3", "wall_4", "wall_2", "wall_1", "wall_5"];
    private static readonly string[] Huts = ["roof", "wall_3", "wall_5"];

    /// <summary>It stands before the sky, in the colours of what is far away.</summary>
    public bool IsFar;

    /// <summary>Light burns behind its windows.</summary>
    public bool IsLit;

    internal override bool IsInFarRow => IsFar;

    internal override LandPiece Build(LandView view, ILandFloor floor, float from, float to)
    {
        var random = new RandomSource(view.Seed + (int)from);
        var heap = new BoxHeap("town", view.Colours);
        foreach ((float away, float low, float high, float share) in IsFar ? FarRows : Rows)
        {
            float z = from;
            while (z < to - 5f)
            {
                float wide = MathF.Min(random.Between(9f, 15f) * share, to - z);
                AddHouse(heap, floor, random, new Vector3(-away - random.Between(0f, 4f), random.Between(low, high), z + wide * 0.5f), wide);
                z += wide + random.Between(0.8f, 4f);
            }
        }

        return new LandPiece([], heap.ToMesh());
    }

    /// <param name="planned">The middle of its roof, where the way is at 0.</param>
    private void AddHouse(BoxHeap heap, ILandFloor floor, RandomSource random, Vector3 planned, float wide)
    {
        const float foot = 34f;
        heap.Frame = IsFar ? floor.GetFarFrame(planned.Z) : floor.GetFrame(planned.Z);
        Vector3 place = heap.Frame?.Lay(planned) ?? planned;
        if (!IsFar && (floor.DistanceTo(place.X, place.Z) < -planned.X - 2f || !floor.IsSeen(place.X, place.Z))) return;
        float level = IsFar ? floor.FarLevelAt(planned.X, planned.Z) : floor.LevelAt(place.X, place.Z);
        Vector3 roof = planned with { Y = planned.Y + level };
        string wall = IsFar ? planned.X < -180f ? "ridge_top" : "ridge" : Walls[random.Whole(0, Walls.Length)];
        heap.Add(roof - new Vector3(0f, foot * 0.5f, 0f), new Vector3(Depth, foot, wide), wall);
        heap.Add(roof, new Vector3(Depth + 0.8f, 0.7f, wide + 0.8f), IsFar ? "ridge_top" : "roof");
        heap.Add(roof + new Vector3(0f, 1.3f, wide * random.Between(-0.25f, 0.25f)), new Vector3(Depth * 0.4f, 2.4f, wide * 0.35f), IsFar ? wall : Huts[random.Whole(0, Huts.Length)]);
        AddWindows(heap, roof + new Vector3(Depth * 0.5f + 0.06f, 0f, 0f), wide, random.Fraction() < 0.4f, IsFar ? 4 : 7);
    }

    private void AddWindows(BoxHeap heap, Vector3 top, float wide, bool areBands, int rows)
    {
        int columns = areBands ? 1 : Math.Max(2, (int)MathF.Round(wide / 2.6f));
        float pane = areBands ? wide * 0.88f : wide * 0.52f / columns;
        for (int window = 0; window < columns * rows; window++)
        {
            var middle = new Vector3(0f, -2.6f - window / columns * Storey, ((window % columns + 0.5f) / columns - 0.5f) * wide);
            heap.AddWindow(top + middle, 1.8f, pane, IsFar ? "far_glass" : "glass", glow: IsLit ? 1f : 0f);
        }
    }
}
