using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Along a stage, before an opera house full of guests of tin.</summary>
public sealed class ConcertLand : Land
{
    /// <summary>Metres from the lowest place of the way down to the stalls, and from the way to the boxes.</summary>
    private const float Stalls = 5.5f, Boxes = 44f;

    private const string Morning = "concert_morning", Pit = "concert_pit", Night = "concert_night";

    public override Theme Theme => Theme.Special;

    public override string Colours => "concert_gold";

    public override IReadOnlyList<string> Looks { get; } = [Morning, "concert_gold", Pit, Night];

    public override string Deck => "models/stage_deck.glb";

    public override string Block => "models/stage_block.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        yield return new TrackModels { Models = [Load(draft, "stage_way")], Distance = 6f };
    }

    public override void Dress(LevelDraft draft)
    {
        // In the morning nobody is there, and from the pit one sees the orchestra in place of the guests.
        (string back, string seats, float light) = draft.Design.Look switch
        {
            Morning => ("hall_boxes_empty", "sheeted_seats", 0.5f),
            Pit => ("pit_wall", "pit_stands", 2.6f),
            Night => ("hall_boxes", "hall_seats", 3f),
            _ => ("hall_boxes", "hall_seats", 2f),
        };
        List<LandPart> parts = [Line(draft, back, Boxes, 30f, -2f, 1.25f), Line(draft, "opera_chandelier", 27f, 48f, Stalls + 19f, 1f)];
        for (int row = 0; row < 4; row++) parts.Add(Line(draft, seats, 13f + 4f * row, 12.4f, 0.3f * row, 1f));
        Ridge.AddView(draft, new LandView { IsLevel = true, Drop = Stalls, Roll = 0f, Rise = 0f, Far = FarLand.None, CloudDistance = 0f }, [.. parts]);
        if (draft.Design.Look == Night) AddSpotlights(draft);
        FrontLights.Add(draft, Colour.FromHex(draft.Design.Look == Night ? "#FFE6BE" : "#FFD08A"), light);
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
}
