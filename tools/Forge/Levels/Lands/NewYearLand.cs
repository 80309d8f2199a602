using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>From roof to roof through the city on New Year's Eve, over flats where they celebrate.</summary>
public sealed class NewYearLand : Land
{
    private static readonly Dictionary<string, string[]> Walls = new()
    {
        ["neon_roofs"] = ["#5C74C4", "#C2606A", "#7F62B8", "#D08A4E"],
        ["neon_rain"] = ["#7A4AA8", "#4A6FB0", "#9A4C9C", "#5A4A9C"],
        ["neon_fireworks"] = ["#2A8078", "#2A6A88", "#3A9478", "#345C80"],
        ["neon_dawn"] = ["#C9D6F2", "#E8B4B4", "#A9C6E8", "#F0D8B0"],
    };

    public override Theme Theme => Theme.CityNight;

    public override string Colours => "city_neon";

    public override IReadOnlyList<string> Looks { get; } = [.. Walls.Keys];

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Plywood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Steel, RampData.SupportStandMaterial.Steel);

    public override string Deck => "models/platform_metal.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        HasGround = false,
        Shape = new TrackShape { Bulge = 0f, Depth = 3f, Back = [new(3.4f, 0f), new(3.5f, 30f)] },
    };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        string house = draft.Design.Look switch { "neon_rain" => "neon_house", "neon_dawn" => "sleepy_house", _ => "party_house" };
        yield return new TrackModels
        {
            Models = [draft.Assets.Load<Template>($"models/{house}.glb")], Distance = 12f,
            Tints = { ["plaster"] = [.. Walls[draft.Design.Look].Select(Colour.FromHex)] },
        };
    }

    public override void Dress(LevelDraft draft)
    {
        Ridge.AddView(
            draft,
            new LandView { IsLevel = true, Drop = 34f, Roll = 0f, Rise = 0.17f, Far = FarLand.Plain, CloudDistance = 0f },
            new Town { IsLit = true },
            new Town { IsFar = true, IsLit = true });
        if (draft.Design.Look != "neon_dawn") FrontLights.Add(draft, Colour.FromHex("#FFE4C4"), 3.2f);
        Ridge.Line(draft, ["models/air_box.glb"], (9f, 30f), (2.8f, 3f), (1f, 1f), (0f, 0f), turns: false);
        Ridge.Line(draft, ["models/stair_hut.glb", "models/water_tank.glb"], (20f, 44f), (3.3f, 3.4f), (1f, 1f), (0f, 0f), turns: false);
    }
}
