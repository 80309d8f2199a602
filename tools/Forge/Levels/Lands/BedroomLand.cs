using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Over books and toys through a child's bedroom, in which bikes are smaller than toy trains.</summary>
public sealed class BedroomLand : Land
{
    /// <summary>Metres from the lowest place of the way down to the floor, and from the way to the wall.</summary>
    private const float Floor = 14f, Wall = 48f;

    public override Theme Theme => Theme.Special;

    public override string Colours => "bedroom_lamp";

    public override IReadOnlyList<string> Looks => [Colours];

    public override string Block => "models/book.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        yield return new TrackModels { Models = [Load(draft, "shelf_1"), Load(draft, "shelf_blocks"), Load(draft, "shelf_2")], Distance = 12f };
    }

    public override void Dress(LevelDraft draft)
    {
        Ridge.AddView(
            draft,
            new LandView { IsLevel = true, Drop = Floor, Roll = 0f, Rise = 0f, Far = FarLand.None, CloudDistance = 0f },
            Line(draft, "bedroom_wall", Wall, 60f, 60f, 0f),
            Line(draft, "bedroom_window", Wall - 0.3f, 110f, 140f, 15f),
            Line(draft, "wall_socket", Wall - 0.9f, 50f, 90f, 9.5f));
        Ridge.Line(draft, ["models/toy_block.glb", "models/crayon.glb"], (24f, 46f), (1.9f, 1.95f), (0.6f, 0.6f), (0f, 0f), turns: false);
        FrontLights.Add(draft, Colour.FromHex("#FFC98A"), 2.6f);
    }

    /// <summary>Things along the wall, behind all that stands in the room.</summary>
    private static LandRow Line(LevelDraft draft, string model, float away, float from, float to, float up) => new()
    {
        Things = [Load(draft, model)], IsFar = true, Away = new Vector2(away), Distance = new Vector2(from, to), Up = up,
    };

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
