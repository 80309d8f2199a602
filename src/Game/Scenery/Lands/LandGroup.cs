using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Things that belong together, at several places behind the track: a village, a row of trees, a camp.</summary>
public sealed class LandGroup : LandPart
{
    /// <summary>Each by its place from the middle of the group: X towards the track, Z along it.</summary>
    public List<LandProp> Things = [];

    /// <summary>Metres from one group to the next.</summary>
    public float Distance = 100f;

    /// <summary>From the track to the middle of a group.</summary>
    public float Away = 45f;

    /// <summary>Metres around its middle where no crops grow, and no groups stand that come after it.</summary>
    public float Room = 14f;

    /// <summary>Metres along the track, and where that is.</summary>
    private readonly List<(float Z, Vector2 Middle)> _places = [];

    internal override void Prepare(LandView view, ILandFloor floor)
    {
        var random = new RandomSource(view.Seed + (int)Distance);
        for (float z = view.Line[0].X + Distance * random.Fraction(); z < view.Line[^1].X; z += Distance * random.Between(0.85f, 1.15f))
        {
            Vector3 middle = floor.GetFrame(z)?.Lay(new Vector3(-Away, 0f, z)) ?? new Vector3(-Away, 0f, z);
            if (!view.IsTaken(middle.X, middle.Z, Room)) _places.Add((z, new Vector2(middle.X, middle.Z)));
        }
    }

    internal override bool IsTaken(float x, float z, float room) => _places.Exists(place => Vector2.Distance(place.Middle, new Vector2(x, z)) < Room + room);

    internal override LandPiece Build(LandView view, ILandFloor floor, float from, float to)
    {
        var places = new List<LandPlace>();
        foreach (float z in _places.Select(static place => place.Z).Where(z => from <= z && z < to))
        {
            foreach (LandProp thing in Things.Where(static thing => thing.Template is not null))
            {
                var planned = new Vector3(thing.X - Away, -thing.Sink, z + thing.Z);
                if (Stand(view, floor, thing.Template!, view.Colours, planned, thing.Turn, thing.Size) is { } place) places.Add(place);
            }
        }

        return new LandPiece(places);
    }
}
