/*
 * Builds the polar night from a table of places, PolarPlace.All, whose keys are also the Looks
 * that Land.Of matches. Colours, ramps and blocks are borrowed from one shared SnowLand. A place
 * with Ways is ridden on models, so CreateGround turns the ground off and CreateCarriers yields
 * them; otherwise there is snow and no carrier. Dress turns the place into a view with its parts,
 * then adds sky, lamps and what stands beside the way.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>The polar night: snow that glows, below a moon, northern lights or lanterns. Each look is another place, some with a ground of its own.</summary>
public sealed class PolarLand : Land
{
    private static readonly SnowLand Usual = new();

    public override Theme Theme => Theme.Tundra;

    public override string Colours => Usual.Colours;

    public override IReadOnlyList<string> Looks { get; } = [.. PolarPlace.All.Keys];

    public override RampLook Ramps => Usual.Ramps;

    public override string Deck => "models/floe.glb";

    public override string Block => Usual.Block;

    public override TrackLand CreateGround(LevelDraft draft)
    {
        PolarPlace place = PolarPlace.All[draft.Design.Look];
        if (place.Ways.Length > 0) return new TrackLand { HasGround = false };
        return new TrackLand
        {
            Stone = Load(draft, "rock_boulder"),
            StoneCount = 4f,
            Shape = new TrackShape { Seed = 5f, Hem = 0.24f, EdgeGlow = place.EdgeGlow, Back = [new(1.6f, 0.1f), new(5f, 0.9f), new(11f, 3.5f), new(14f, 14f)] },
        };
    }

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        PolarPlace place = PolarPlace.All[draft.Design.Look];
        // The distance of 6 is the length of the pieces in Ways, which makes them join.
        if (place.Ways.Length > 0) yield return new TrackModels { Models = [.. place.Ways.Select(way => Load(draft, way))], Distance = 6f };
    }

    public override void Dress(LevelDraft draft)
    {
        PolarPlace place = PolarPlace.All[draft.Design.Look];
        RandomSource random = draft.Random;
        bool isHall = place.Walls.Length > 0;
        // Open water settles most of the view: a Flood of 1.7 gives a Drop of 4.2 and flat land,
        // and Depth is ignored. Without it Drop is the place's Depth. Walls make a hall, with no
        // far land, clouds or roll.
        var view = new LandView
        {
            Water = draft.Assets.Load<Material>("materials/water/cold.json"),
            IsCarried = place.Ways.Length > 0,
            Drop = place.Flood > 0f ? place.Flood + 2.5f : place.Depth,
            Flood = place.Flood,
            Glints = place.Flood > 0f ? 260f : 0f,
            Roll = isHall || place.Flood > 0f ? 0f : random.Between(3f, 5f),
            Rise = place.Flood > 0f ? 0f : 0.12f,
            Far = isHall ? FarLand.None : place.Far,
            FarSize = place.FarSize,
            CloudDistance = place.Stars > 0 || isHall ? 0f : 95f,
            Crops = [.. place.Neighbours.Select(neighbour => neighbour.Create(draft))],
        };
        if (isHall) view.Dip = 0f;
        // The test for a hall is needed because snow_freezer sets no Trees and so has the default
        // of 90.
        if (place.Trees > 0f && !isHall) view.Crops.Add(new LandCrop { Thing = Load(draft, "pine_snow_far"), NearThing = Load(draft, "pine_snow"), Count = place.Trees, Clearings = random.Between(-0.15f, 0.1f) });
        List<LandPart> parts = [.. place.Rows.Select(row => row.Create(draft))];
        // The walls are pieces of 12 m, so a distance of 12 closes them into one. A Vector2 of a
        // single number has it at both ends, which leaves no spread.
        if (isHall) parts.Add(new LandRow { Things = [.. place.Walls.Select(wall => Load(draft, wall))], Away = new Vector2(12f), Distance = new Vector2(12f) });
        if (place.HasVillage) parts.Add(VillageLand.CreateVillage(draft, "cottage_snow", "church_snow"));
        Ridge.AddView(draft, view, [.. parts]);
        // Has to come after AddView, so that pits which the view is given there go as well.
        if (isHall) view.Pits.Clear();
        AddSky(draft, place);
        if (place.LampLight > 0f) FrontLights.Add(draft, Colour.FromHex(place.Lamp), place.LampLight);
        // Built ways get no pines or beacons at their side. A place such as snow_lantern has its
        // 60 trees in the view alone. This also keeps pines out of the hall, as the next line
        // doesn't ask for one.
        if (place.Ways.Length > 0) return;
        if (place.Trees > 0f) Ridge.Line(draft, ["models/pine_snow.glb"], (8f, 26f), (3.8f, 7.5f), (0.9f, 1.6f), (0.3f, 1.2f));
        // Beacon is a whole path, unlike the bare names that go through Load.
        if (place.Beacon.Length > 0) Ridge.Line(draft, [place.Beacon], (16f, 26f), (2.2f, 2.6f), (1f, 1.2f), (0f, 0f), turns: false);
    }

    /// <summary>
    /// Northern lights are part of the night sky, so a place with Lights but no Stars would show
    /// none. The moon is added apart from them and needs just a size.
    /// </summary>
    private static void AddSky(LevelDraft draft, PolarPlace place)
    {
        if (place.Stars > 0)
        {
            // The level's own seed gives it the same sky each time it is built.
            var sky = new NightSky { Stars = place.Stars, Curtains = [.. place.Lights.Select(Colour.FromHex)], Seed = draft.Design.Seed, Route = draft.Route };
            draft.Add(new SceneObject("Night sky") { Components = { sky } });
        }

        if (place.MoonSize == 0f) return;
        Colour colour = Colour.FromHex(place.MoonColour);
        draft.Add(new SceneObject("Moon") { Components = { new Moon { Ahead = 8f, Size = place.MoonSize, Height = place.MoonHeight, Colour = colour, Halo = colour.WithAlpha(0.4f), Route = draft.Route } } });
    }

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
