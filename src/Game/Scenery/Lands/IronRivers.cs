using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Molten iron that runs below the gaps of a track, between crusts. The widest river comes out of the old furnace, all others from under a hall.</summary>
public sealed class IronRivers : LandPart
{
    private const float Step = 2f;

    /// <summary>Metres behind the track where iron begins to run, and on the camera's side where it is out of sight.</summary>
    private const float Source = 31f;

    private const float End = 18f;

    /// <summary>From shore to shore: the share of the river's half width, metres above it, and the paint up to the next.</summary>
    private static readonly (float Share, float Up, string Paint)[] Bands =
    [
        (-1.55f, -1.6f, "cliff_dark"), (-1.14f, 0.4f, "cliff_dark"), (-1f, 0f, "molten"), (-0.5f, 0.02f, "molten_light"),
        (0.42f, 0.02f, "molten"), (1f, 0f, "cliff_dark"), (1.14f, 0.4f, "cliff_dark"), (1.55f, -1.6f, ""),
    ];

    /// <summary>Looks at the track, with the iron falling 9 m before it.</summary>
    public Template? Furnace;

    public float FurnaceSize = 0.92f;

    /// <summary>What rises from the iron below the track.</summary>
    public Template? Embers;

    /// <summary>Where the iron runs.</summary>
    public List<LandPit> Pits = [];

    internal override LandPiece Build(LandView view, ILandFloor floor, float from, float to)
    {
        var places = new List<LandPlace>();
        var meshes = new List<Mesh>();
        foreach (LandPit pit in Pits)
        {
            float middle = (pit.From + pit.To) * 0.5f;
            if (middle < from || middle >= to) continue;
            meshes.Add(Pour(view, floor, pit));
            Vector3 below = Lay(floor, middle, new Vector3(-3f, 0f, middle));
            if (Embers is not null) places.Add(new LandPlace(Embers, view.Colours, below with { Y = floor.HeightAt(below.X, below.Z) }, 0f));
            bool isWidest = Pits.TrueForAll(other => other == pit || other.To - other.From < pit.To - pit.From);
            const float chin = 9.9f;
            Vector3 source = Lay(floor, middle, new Vector3(isWidest ? -Source - chin * FurnaceSize : -Source - 5f, 0f, MiddleOf(pit, -Source)));
            source.Y = floor.HeightAt(source.X, source.Z) - 0.5f;
            float heading = floor.GetFrame(middle)?.Heading ?? 0f;
            if (isWidest && Furnace is not null) places.Add(new LandPlace(Furnace, view.Colours, source, heading, Size: FurnaceSize));
            else meshes.Add(BuildMouth(view, floor, pit));
        }

        return new LandPiece(places, [.. meshes]);
    }

    /// <summary>It winds, and comes from ahead: whoever rides up to the gap looks along it.</summary>
    private static float MiddleOf(LandPit pit, float x) => (pit.From + pit.To) * 0.5f - 0.36f * x + 1.3f * MathF.Sin(x / 4.5f);

    private static Vector3 Lay(ILandFloor floor, float middle, Vector3 planned) => floor.GetFrame(middle)?.Lay(planned) ?? planned;

    private static Mesh Pour(LandView view, ILandFloor floor, LandPit pit)
    {
        float middle = (pit.From + pit.To) * 0.5f;
        float half = Math.Clamp((pit.To - pit.From) * 0.5f, 3f, 5f);
        var rings = new List<Vector3[]>();
        for (float x = -Source - 1f; x <= End; x += Step)
        {
            Vector3 Across(float share, float up)
            {
                float wide = half * (1f + 0.1f * MathF.Sin(x * 1.05f + share * 3f));
                return Lay(floor, middle, new Vector3(x, up, MiddleOf(pit, x) + share * wide));
            }

            float ground = Bands.Max(band => floor.HeightAt(Across(band.Share, 0f).X, Across(band.Share, 0f).Z)) + 0.1f;
            rings.Add([.. Bands.Select(band => Across(band.Share, ground + band.Up))]);
        }

        var river = new LandShape { Glow = static paint => paint == "cliff_dark" ? 0f : 1f };
        river.Skin(rings, isClosed: false, static (_, band, _) => Bands[band].Paint);
        if (river.NormalOf(4).Y < 0f) river.Flip();
        return river.ToMesh("iron", view.Colours, 20f);
    }

    /// <summary>A hall with a bright mouth.</summary>
    private static Mesh BuildMouth(LandView view, ILandFloor floor, LandPit pit)
    {
        const float wide = 20f, tall = 10f, deep = 10f;
        float middle = (pit.From + pit.To) * 0.5f;
        var heap = new BoxHeap("mouth", view.Colours) { Frame = floor.GetFrame(middle) };
        var foot = new Vector3(-Source - deep * 0.5f, 0f, MiddleOf(pit, -Source));
        Vector3 place = Lay(floor, middle, foot);
        foot.Y = floor.HeightAt(place.X, place.Z) - 1f;
        Works.AddHall(heap, new RandomSource((int)middle), foot, wide, tall);
        heap.AddWindow(foot + new Vector3(deep * 0.5f + 0.2f, 2.6f, 0f), 5f, 7f, "molten");
        heap.AddWindow(foot + new Vector3(deep * 0.5f + 0.3f, 2.3f, 0f), 3.4f, 5f, "molten_light");
        return heap.ToMesh();
    }
}
