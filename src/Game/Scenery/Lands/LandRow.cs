using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Things in a row behind the track, or before the sky: cranes, chimneys, houses that show their fronts.</summary>
public sealed class LandRow : LandPart
{
    public List<Template> Things = [];

    /// <summary>Metres from one to the next, at least and at most.</summary>
    public Vector2 Distance = new(20f, 30f);

    /// <summary>Metres behind the track, at least and at most.</summary>
    public Vector2 Away = new(30f, 40f);

    /// <summary>From the smallest to the largest.</summary>
    public Vector2 Size = Vector2.One;

    /// <summary>Degrees, at least and at most.</summary>
    public Vector2 Turn;

    /// <summary>Metres above the land; below 0 they are sunk in.</summary>
    public float Up;

    /// <summary>They stand before the sky.</summary>
    public bool IsFar;

    /// <summary>Surfaces whose colours change from thing to thing, by their names.</summary>
    public Dictionary<string, List<Colour>> Tints = [];

    internal override bool IsInFarRow => IsFar;

    internal override LandPiece Build(LandView view, ILandFloor floor, float from, float to)
    {
        ColourScheme[] colours = Tinting.Mix(view.Colours, Tints);
        var places = new List<LandPlace>();
        foreach ((float z, RandomSource random) in Space(view, floor, Distance, from, to))
        {
            var planned = new Vector3(-random.Between(Away.X, Away.Y), Up, z);
            Template thing = Things[random.Whole(0, Things.Count)];
            LandPlace? place = Stand(view, floor, thing, colours[random.Whole(0, colours.Length)], planned, random.Between(Turn.X, Turn.Y), random.Between(Size.X, Size.Y));
            if (place is { } found) places.Add(found);
        }

        return new LandPiece(places);
    }
}
