/*
 * Dresses one canyon in several looks, with a table that holds what sets each apart. The overrides
 * find the current entry through Of, by the look that the draft's design names, and take theme,
 * colours and the usual ground from a shared CanyonLand. CreateGround and CreateCarriers belong
 * together: where a look has ways, the first drops the ground and the second supplies the pieces
 * to ride on. Dress then adds the view, plants and lamps, and draws from the draft's random source
 * as it goes.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>The canyon after the rains. Each look is another corner of it, with a ground of its own.</summary>
public sealed class BloomLand : Land
{
    private static readonly CanyonLand Usual = new();

    /// <summary>
    /// Looks takes its names from these keys, so a new entry is a new look. Models and colours are
    /// plain text here and are resolved once a draft with that look is built, so a misspelt one
    /// shows up only then.
    /// </summary>
    private static readonly Dictionary<string, Corner> All = new()
    {
        ["canyon_bloom"] = new() { Hems = ["bloom_hem", "bloom_hem_2"], Crops = [new("cactus_in_bloom", 16f, 12f, 40f, 1.4f)], Plants = ["cactus_in_bloom"] },
        ["canyon_green"] = new() { Ways = ["map_way", "map_way_2", "map_way_3"], Backs = ["#FFF3D6", "#EBD5A8"], Crops = [new("cactus", 22f, 12f, 44f, 1.6f)] },
        ["canyon_violet"] = new() { Hems = ["thread_hem"], Plants = ["cactus"] },
        ["canyon_flood"] = new() { Flood = 2.4f, Crops = [new("cactus", 5f, 14f, 50f, 1.6f, LandFooting.Wading), new("wagon_raft", 5f, 16f, 50f, 1.7f, LandFooting.Afloat)] },
        ["canyon_gums"] = new() { Ways = ["gum_way", "gum_way_2", "gum_way_3"], Crops = [new("tooth_domino", 16f, 16f, 60f, 3.2f)] },
        ["canyon_fires"] = new() { Ways = ["sandwich_way", "sandwich_way_2", "sandwich_way_3"], Light = 1.5f, LightColour = "#FFD9A0", Crops = [new("camp_fire", 7f, 14f, 50f, 2.2f)] },
        ["canyon_echo"] = new() { Ways = ["pipe_way", "pipe_way_2", "pipe_way_3"], Crops = [new("listening_rock", 2.4f, 40f, 90f, 1.6f)] },
        ["canyon_falls"] = new() { Hems = ["spill_hem", "spill_hem_2", "spill_hem_3"], Crops = [new("palm", 20f, 11f, 60f, 1.5f)] },
        ["canyon_snake"] = new() { Ways = ["snake_way"], Crops = [new("cactus", 12f, 14f, 60f, 2f)] },
        ["canyon_clouds"] = new() { Flood = 9f, Crops = [new("low_cloud", 26f, 10f, 110f, 1.2f, LandFooting.Afloat)], Plants = ["cactus_in_bloom"] },
        ["canyon_gold"] = new() { Ways = ["claim_way", "claim_way_2", "claim_way_3"], Crops = [new("cactus", 14f, 14f, 50f, 1.8f)] },
    };

    public override Theme Theme => Usual.Theme;

    public override string Colours => Usual.Colours;

    public override IReadOnlyList<string> Looks { get; } = [.. All.Keys];

    /// <summary>
    /// Hems alone don't replace the rock: canyon_violet has one and keeps the usual ground, while
    /// canyon_snake has a way and gets none.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => Of(draft).Ways.Length > 0 ? new TrackLand { HasGround = false } : Usual.CreateGround(draft);

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        // Ways and hems go into one list with one spacing, so both have to be 6 m long.
        // canyon_falls gives three pieces; canyon_flood gives none, so no part is yielded.
        string[] pieces = [.. Of(draft).Ways, .. Of(draft).Hems];
        if (pieces.Length > 0) yield return new TrackModels
        {
            Models = [.. pieces.Select(piece => Load(draft, piece))], Distance = 6f,
            Tints = Of(draft).Backs is { Length: > 0 } backs ? new() { ["wood_dark"] = [.. backs.Select(Colour.FromHex)] } : [],
        };
    }

    public override void Dress(LevelDraft draft)
    {
        Corner own = Of(draft);
        RandomSource random = draft.Random;
        // Flood switches several values together: with 2.4 the drop is 6.4 and the rise 0, while a
        // dry look draws a drop from 20 to 28. Initialisers run in the order written, and the drop
        // is drawn only when dry, so moving a line or adding a draw changes which random numbers
        // the later values get.
        Ridge.AddView(draft, new LandView
        {
            IsCarried = own.Ways.Length > 0,
            Water = draft.Assets.Load<Material>("materials/water/river.json"),
            Flood = own.Flood,
            Glints = own.Flood > 0f ? 160f : 0f,
            Drop = own.Flood > 0f ? own.Flood + 4f : random.Between(20f, 28f),
            Roll = own.Flood > 0f ? 2.6f : 3.3f,
            Rise = own.Flood > 0f ? 0f : 0.16f,
            Far = FarLand.Mesas,
            FarSize = random.Between(0.8f, 1.25f),
            CloudDistance = random.Between(90f, 180f),
            Crops =
            [
                new LandCrop { Thing = Load(draft, "rock_tooth"), Count = 14f, Away = new Vector2(14f, 50f), Size = new Vector2(1.5f, 4f), Footing = own.Flood > 0f ? LandFooting.Wading : default },
                .. own.Crops.Select(crop => crop.Create(draft)),
            ],
        });
        if (own.Plants.Length > 0) Ridge.Line(draft, [.. own.Plants.Select(static plant => $"models/{plant}.glb")], (8f, 28f), (2.2f, 2.8f), (0.7f, 1.2f), (0.2f, 0.3f));
        if (own.Light > 0f) FrontLights.Add(draft, Colour.FromHex(own.LightColour), own.Light, 12f);
    }

    /// <summary>
    /// Throws KeyNotFoundException for a look without an entry. In CreateCarriers, an iterator,
    /// that happens only once its result is enumerated.
    /// </summary>
    private static Corner Of(LevelDraft draft) => All[draft.Design.Look];

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");

    private sealed class Corner
    {
        /// <summary>Pieces of 6 m that one rides on, in place of rock.</summary>
        public string[] Ways { get; init; } = [];

        /// <summary>The colours of their far sides in turn, which one sees in bends. Without any these are dark wood.</summary>
        public string[] Backs { get; init; } = [];

        /// <summary>Pieces of 6 m that hang over the edge of the rock.</summary>
        public string[] Hems { get; init; } = [];

        /// <summary>What stands beside the way.</summary>
        public string[] Plants { get; init; } = [];

        /// <summary>Metres down to water, or to clouds, that cover all low land; 0 for none.</summary>
        public float Flood { get; init; }

        /// <summary>How bright the lamps before it are.</summary>
        public float Light { get; init; }

        /// <summary>
        /// Read only where Light is above 0.
        /// </summary>
        public string LightColour { get; init; } = "#FFFFFF";

        /// <summary>
        /// Added to the rock teeth that Dress strews in each look, not in place of them.
        /// </summary>
        public Crop[] Crops { get; init; } = [];
    }

    /// <summary>Things that stand all over the land behind the way, and look at it.</summary>
    /// <param name="Count">In 100 metres of the track.</param>
    private sealed record Crop(string Model, float Count, float Near, float Far, float Size, LandFooting Footing = default)
    {
        /// <summary>
        /// Size is a middle value that spreads by 30 % either way: 1.6 becomes 1.12 to 2.08.
        /// </summary>
        public LandCrop Create(LevelDraft draft) => new()
        {
            Thing = Load(draft, Model), Count = Count, Away = new Vector2(Near, Far), Size = new Vector2(0.7f, 1.3f) * Size, FacesTrack = true, Clearings = -1f, Footing = Footing,
        };
    }
}
