/*
 * Builds the winter villages from two sources: the helpers inherited from VillageLand and the
 * DecemberPlace that belongs to the look of the draft. Whether that place has Ways decides between
 * lanes on real ground and model pieces that carry the way, and CreateGround, CreateCarriers and
 * Dress all have to agree on it. Whether it has Walls decides between a hall and open land with
 * pines and a village.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>The same villages in December: snow on their roofs, and light in their windows. Most looks are places with a ground of their own.</summary>
public sealed class DecemberLand : VillageLand
{
    public override string Colours => "village_snow";

    /// <summary>
    /// A name without a case of its own in DecemberPlace.Of, such as village_sleigh, gets that
    /// record's defaults: lanes, 60 pines and no rows.
    /// </summary>
    public override IReadOnlyList<string> Looks { get; } =
    [
        "village_snow", "village_eve", "village_crisp", "village_fort", "village_advent", "village_clock", "village_sleigh", "village_lift", "village_bells", "village_street",
        "village_ginger",
    ];

    public override Theme Dust => Theme.Tundra;

    public override string Deck => "models/bell_beam.glb";

    /// <summary>
    /// The same test as in CreateCarriers, turned round, so a level gets either ground or carriers
    /// and never both.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) =>
        DecemberPlace.Of(draft.Design.Look).Ways.Length > 0 ? new() { HasGround = false } : new() { Stone = Load(draft, "rock_boulder"), StoneCount = 5f };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        string[] ways = DecemberPlace.Of(draft.Design.Look).Ways;
        if (ways.Length > 0) yield return new TrackModels { Models = [.. ways.Select(way => Load(draft, way))], Distance = 6f };
    }

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        DecemberPlace own = DecemberPlace.Of(draft.Design.Look);
        // The two are independent tests: of the places in DecemberPlace only village_clock has
        // walls, and it has ways too.
        bool isLane = own.Ways.Length == 0, isIndoors = own.Walls.Length > 0;
        var view = new LandView
        {
            Water = draft.Assets.Load<Material>("materials/water/light.json"),
            IsCarried = !isLane,
            Drop = isLane ? random.Between(7f, 9f) : own.Depth,
            Roll = own.Roll,
            Flood = draft.Design.Ponds,
            Cover = isIndoors ? default : LandCover.Fields,
            Far = isIndoors ? FarLand.None : own.Far,
            FarSize = random.Between(0.8f, 1.2f),
        };
        List<LandPart> parts = [.. own.Rows.Select(row => row.Create(draft))];
        if (isIndoors)
        {
            // Its pieces meet, and its floor is level.
            (view.Dip, view.Rise, view.CloudDistance) = (0f, 0f, 0f);
            parts.Add(new LandRow { Things = [.. own.Walls.Select(wall => Load(draft, wall))], Away = new Vector2(13f), Distance = new Vector2(12f) });
        }
        else
        {
            // Zero pines, as for village_crisp, adds no crop at all. The default of 60 becomes 48
            // to 72.
            if (own.Pines > 0f) view.Crops.Add(new LandCrop { Thing = Load(draft, "pine_snow_far"), Count = own.Pines * random.Between(0.8f, 1.2f), Clearings = 0.05f, Away = new Vector2(20f, 110f) });
            parts.Add(CreateVillage(draft, own.House, "church_snow"));
        }

        Ridge.AddView(draft, view, [.. parts]);
        // Has to follow AddView, as clearing earlier would not remove pits that AddView puts into
        // the view.
        if (isIndoors) view.Pits.Clear();
        if (own.HasMoon) draft.Add(new SceneObject("Moon") { Components = { new Moon { Ahead = 9f, Height = 9f, Route = draft.Route } } });
        if (own.Light > 0f) FrontLights.Add(draft, Colour.FromHex(own.LightColour), own.Light, 12f);
        if (isLane) LineWay(draft);

        // Each bike begins with the dust of June.
        foreach (float start in (float[])[0f, .. draft.Level.Children.Where(static child => child.Name == "Checkpoint").Select(static child => child.Transform.LocalPosition.Z)])
        {
            // Runs once for the start at 0 and once for each checkpoint: checkpoints at 120 and
            // 260 give dust at 0, 120 and 260. The starts are copied into an array first, so the
            // loop doesn't walk the level's children while things are added to it.
            Footing.AddDust(draft, Dust, start);
        }
    }

    /// <summary>
    /// Pines take two of the three entries, so an even pick gives two of them for each hedge.
    /// </summary>
    protected override void LineWay(LevelDraft draft) =>
        Ridge.Line(draft, ["models/pine_snow.glb", "models/pine_snow.glb", "models/hedge.glb"], (9f, 26f), (3f, 5f), (0.8f, 1.2f), (0.1f, 0.5f));
}
