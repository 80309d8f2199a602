/*
 * Builds one mesh of halls for a stretch of land along z. Build walks the places that Space
 * yields, draws how far behind the track and how wide each hall is, sets the heap's frame there
 * and skips a place without ground. AddHall piles body, roof and windows into that same heap,
 * which becomes the mesh once all halls are in.
 */
using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Halls of a works with saw-tooth roofs and lit windows.</summary>
public sealed class Works : LandPart
{
    private const float Depth = 10f;
    private const int Teeth = 4;

    /// <summary>They stand before the sky, and are larger there.</summary>
    public bool IsFar;

    /// <summary>Metres from one to the next, at least and at most.</summary>
    public Vector2 Distance = new(26f, 52f);

    /// <summary>Metres behind the track, at least and at most.</summary>
    public Vector2 Away = new(50f, 96f);

    internal override bool IsInFarRow => IsFar;

    internal override LandPiece Build(LandView view, ILandFloor floor, float from, float to)
    {
        var heap = new BoxHeap("works", view.Colours);
        foreach ((float z, RandomSource random) in Space(view, floor, Distance, from, to))
        {
            var planned = new Vector3(-random.Between(Away.X, Away.Y), 0f, z);
            float wide = IsFar ? random.Between(46f, 62f) : random.Between(18f, 30f);
            heap.Frame = IsFar ? floor.GetFarFrame(z) : floor.GetFrame(z);
            if (GetGround(view, floor, planned) is { } ground)
                AddHall(heap, random, planned with { Y = ground - 1f }, wide, wide * random.Between(0.36f, 0.44f));
        }

        return new LandPiece([], heap.ToMesh());
    }

    internal static void AddHall(BoxHeap heap, RandomSource random, Vector3 foot, float wide, float tall)
    {
        float tooth = wide / Teeth, low = tall * 0.7f;
        heap.Add(foot + new Vector3(0f, low * 0.5f, 0f), new Vector3(Depth, low, wide), "hall");
        // For a hall 24 wide a tooth is 6, so the middles lie at -9, -3, 3 and 9 along z from the
        // foot.
        for (int i = 0; i < Teeth; i++)
        {
            Vector3 middle = foot + new Vector3(0f, low, (i + 0.5f) * tooth - wide * 0.5f);
            heap.AddWedge(middle, new Vector3(Depth, tall - low, tooth), "hall");
            // About three teeth in ten stay without windows; the others get two, 0.1 outside the
            // wall towards the track.
            if (random.Fraction() < 0.3f) continue;
            foreach (float side in (ReadOnlySpan<float>)[-0.22f, 0.2f])
                heap.AddWindow(middle + new Vector3(Depth * 0.5f + 0.1f, -0.45f * low, side * tooth), tall * 0.16f, tooth * 0.25f, "window");
        }
    }
}
