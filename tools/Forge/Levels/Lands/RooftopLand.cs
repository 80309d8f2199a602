/*
 * Builds a city level that runs over roofs: CreateGround asks for track land without ground, and
 * the house models from CreateCarriers hold the way up instead. Dress then hands Ridge the two
 * towns and the cranes, and sets boxes, huts and tanks beside the route. Ridge.Line hangs those on
 * ground pieces already in the level, so the pieces must be laid before Dress runs.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>From roof to roof through a city by day.</summary>
public sealed class RooftopLand : Land
{
    /// <summary>Looks in which people have their lights on.</summary>
    private static readonly string[] Lit = ["city_evening", "city_pink", "city_blue"];

    public override Theme Theme => Theme.City;

    /// <summary>
    /// Only the fallback: Ridge.LoadColours first looks for a colour file named after the level's
    /// look.
    /// </summary>
    public override string Colours => "city_day";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Plywood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Wood, RampData.SupportStandMaterial.Wood);

    /// <summary>
    /// Back ends at 3.5, short of the 5 where Ridge.RockBack ends, so Ridge.LayGround keeps this
    /// sheer drop even when the level has a route.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        HasGround = false,
        Shape = new TrackShape { Bulge = 0f, Depth = 3f, Back = [new(3.4f, 0f), new(3.5f, 30f)] },
    };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        yield return new TrackModels
        {
            Models = [Find(draft, "roof_house")], Distance = 12f,
            Tints = { ["plaster"] = [Colour.FromHex("#F7DFB4"), Colour.FromHex("#E8997A"), Colour.FromHex("#E7B24E"), Colour.FromHex("#FFF8EC")] },
        };
    }

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        // Near and far town share this one answer, so they cannot disagree.
        bool isLit = Lit.Contains(draft.Design.Look);
        Ridge.AddView(
            draft,
            new LandView { IsLevel = true, Drop = 34f, Roll = 0f, Rise = 0f, Far = FarLand.None, CloudDistance = random.Between(90f, 140f) },
            new Town { IsLit = isLit },
            new Town { IsFar = true, IsLit = isLit },
            new LandRow { Things = [Find(draft, "tower_crane")], Away = new Vector2(60f, 66f), Distance = new Vector2(45f, 90f), Up = 17f });
        // Equal bounds leave size at 1 and sink at 0, and without turns each box keeps a Turn of
        // 0.
        Ridge.Line(draft, ["models/air_box.glb"], (6f, 24f), (2.8f, 3f), (1f, 1f), (0f, 0f), turns: false);
        Ridge.Line(draft, ["models/stair_hut.glb", "models/water_tank.glb"], (18f, 40f), (3.3f, 3.4f), (1f, 1f), (0f, 0f), turns: false);
    }

    private static Template Find(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
