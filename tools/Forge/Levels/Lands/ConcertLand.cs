using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Along the stages of an opera house that builds itself, before guests of tin. Each look is another part of it, on another instrument.</summary>
public sealed class ConcertLand : Land
{
    /// <summary>Metres from the lowest place of the way down to the stalls, and from the way to the house's wall.</summary>
    private const float Stalls = 5.5f, Wall = 44f;

    /// <summary>Metres that the camera sees above the way, of what stands there.</summary>
    private const float Sight = 24f;

    private static readonly Dictionary<string, Part> All = new()
    {
        ["concert_morning"] = new() { Ways = ["piano_way"], Back = "house_frame", Seats = "sheeted_seats", Light = 0.5f, HasSky = true },
        ["concert_gold"] = new() { Ways = ["tuba_way"], Back = "hall_boxes", Seats = "hall_seats", Light = 2f },
        ["concert_dawn"] = new() { Ways = ["drum_way"], Back = "dawn_arches", Seats = "sheeted_seats", Light = 0.8f, HasSky = true },
        ["concert_pit"] = new() { Ways = ["score_way", "score_way_2"], Back = "pit_wall", Storey = 32.5f, Seats = "pit_stands", Light = 2.6f },
        ["concert_honey"] = new() { Ways = ["violin_way"], Back = "violin_wall", Storey = 28f, Seats = "instrument_case", Light = 1.6f },
        ["concert_organ"] = new() { Ways = ["organ_stage"], Back = "organ_wall", Storey = 24f, Seats = "hall_seats", Light = 2.6f },
        ["concert_baton"] = new() { Ways = ["heads_way"], Back = "great_curtain", Storey = 34f, Seats = "pit_stands", Light = 2.4f },
        ["concert_night"] = new() { Ways = ["glove_way"], Back = "hall_boxes", Seats = "hall_seats", Light = 3f, HasSpotlights = true },
        ["concert_wings"] = new() { Ways = ["flats_way", "flats_way", "flats_way_2"], Back = "backstage_wall", Storey = 33f, Seats = "instrument_case", Light = 2f },
        ["concert_gala"] = new()
        {
            Ways = ["gala_way", "piano_way", "tuba_way", "drum_way", "violin_way", "organ_stage", "score_way", "glove_way", "heads_way"], AreInTurn = true,
            Back = "hall_boxes", Seats = "hall_seats", Light = 3f, HasSpotlights = true,
        },
    };

    public override Theme Theme => Theme.Special;

    public override string Colours => "concert_gold";

    public override IReadOnlyList<string> Looks { get; } = [.. All.Keys];

    public override string Deck => "models/stage_deck.glb";

    public override string Block => "models/stage_block.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft, TrackProfile ground)
    {
        Part own = All[draft.Design.Look];
        string[] ways = own.Ways;
        if (own.AreInTurn)
        {
            int passed = draft.Level.Children.Count(thing => thing.Name == "Checkpoint" && thing.Transform.LocalPosition.Z < ground.End.X);
            ways = [ways[passed % ways.Length]];
        }

        yield return new TrackModels { Models = [.. ways.Select(way => Load(draft, way))], Distance = 6f };
    }

    public override void Dress(LevelDraft draft)
    {
        Part own = All[draft.Design.Look];
        var view = new LandView { IsLevel = true, Drop = Stalls, Roll = 0f, Rise = 0f, Far = FarLand.None, CloudDistance = own.HasSky ? 110f : 0f };
        List<LandPart> parts = [];
        if (!own.HasSky) parts.Add(Line(draft, "opera_chandelier", 27f, 48f, Stalls + 19f, 1f));
        for (int row = 0; row < 4; row++) parts.Add(Line(draft, own.Seats, 13f + 4f * row, 12.4f, 0.3f * row, 1f));

        // Walls go on above each other, as high as the way leads.
        float[] heights = [.. draft.Ground.SelectMany(static piece => piece.Points).Select(static point => point.Y)];
        float top = heights.Max() - heights.Min() + Stalls + Sight, up = -2f;
        do parts.Add(Line(draft, own.Back, Wall, 30f, up, 1.25f));
        while (!own.HasSky && (up += own.Storey) < top);
        Ridge.AddView(draft, view, [.. parts]);
        if (own.HasSpotlights) AddSpotlights(draft);
        FrontLights.Add(draft, Colour.FromHex(own.HasSpotlights ? "#FFE6BE" : "#FFD08A"), own.Light);
    }

    /// <summary>They look for somebody.</summary>
    private static void AddSpotlights(LevelDraft draft)
    {
        const float distance = 17f, up = 15f;
        float height = 0f;
        int count = 0;
        for (float z = draft.StartOfLand; z < draft.EndOfLand; z += distance)
        {
            height = draft.HeightAt(z) ?? height;
            SceneObject light = draft.Place("Spotlight", "templates/props/spotlight.json", new Vector3(-7f, height + up, z));
            light.Transform.LocalRotation = Rotations.FromEuler(new Vector3(count++ % 2 == 0 ? -14f : 14f, 0f, 12f));
        }
    }

    /// <summary>Things in a row, all as far from the way.</summary>
    private static LandRow Line(LevelDraft draft, string model, float away, float distance, float up, float size) => new()
    {
        Things = [Load(draft, model)], IsFar = true, Away = new Vector2(away), Distance = new Vector2(distance), Up = up, Size = new Vector2(size),
    };

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");

    private sealed class Part
    {
        /// <summary>Pieces of 6 m that one rides on.</summary>
        public required string[] Ways { get; init; }

        /// <summary>Another kind from each checkpoint on, in place of all mixed.</summary>
        public bool AreInTurn { get; init; }

        /// <summary>24 m of the wall behind all of it.</summary>
        public required string Back { get; init; }

        /// <summary>Metres from one such wall to the next one above it.</summary>
        public float Storey { get; init; } = 27.75f;

        /// <summary>12 m of what fills the floor before it.</summary>
        public required string Seats { get; init; }

        /// <summary>How bright the lamps before the stage are.</summary>
        public required float Light { get; init; }

        /// <summary>There is no roof yet.</summary>
        public bool HasSky { get; init; }

        public bool HasSpotlights { get; init; }
    }
}
