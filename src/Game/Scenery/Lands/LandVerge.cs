using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Low things all along the track, such as grass, flowers and stones, where land comes up to it. Before it they stand in the foreground.</summary>
public sealed class LandVerge : LandPart
{
    /// <summary>In metres: so close to pits the ground breaks off.</summary>
    private const float Edge = 1.5f;

    /// <summary>From about 80 m on, a piece of it looks smaller than that share of the picture's height, and isn't drawn.</summary>
    private const float FarSize = 0.6f;

    public List<Template> Things = [];

    /// <summary>From and to so many metres before the track; below 0 is behind it.</summary>
    public Vector2 Across = new(2.4f, 9f);

    /// <summary>Metres from one to the next.</summary>
    public float Distance = 1.4f;

    /// <summary>From the smallest to the largest.</summary>
    public Vector2 Size = new(0.8f, 1.4f);

    /// <summary>Metres that they are in the ground.</summary>
    public float Sink = 0.08f;

    internal override LandPiece Build(LandView view, ILandFloor floor, float from, float to)
    {
        var random = new RandomSource(view.Seed + (int)(from + 10f * Across.X));
        var places = new List<LandPlace>();
        for (float z = from; z < to && Things.Count > 0; z += Distance)
        {
            for (float x = Across.X; x < Across.Y; x += Distance)
            {
                var planned = new Vector3(x + Distance * random.Fraction(), 0f, z + Distance * random.Fraction());
                (Template thing, float turn, float size) = (Things[random.Whole(0, Things.Count)], random.Between(0f, 360f), random.Between(Size.X, Size.Y));
                Vector3 place = floor.GetFrame(planned.Z)?.Lay(planned) ?? planned;
                if (IsFree(view, floor, planned, place)) places.Add(new LandPlace(thing, view.Colours, place with { Y = floor.HeightAt(place.X, place.Z) - Sink }, turn, Size: size, Side: planned.X));
            }
        }

        return new LandPiece(places) { LeastSize = FarSize };
    }

    /// <summary>Nobody sees them beyond the ends of the track. Inside bends another stretch of it can be nearer, which has its own.</summary>
    private static bool IsFree(LandView view, ILandFloor floor, Vector3 planned, Vector3 place)
    {
        const float play = 0.5f;
        return view.Line[0].X < planned.Z && planned.Z < view.Line[^1].X
            && !view.Pits.Exists(pit => pit.From - Edge < planned.Z && planned.Z < pit.To + Edge)
            && (view.Route is null || floor.DistanceTo(place.X, place.Z) > MathF.Abs(planned.X) - play);
    }
}
