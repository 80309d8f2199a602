/*
 * Turns the tropic land it derives from into volcanic rock: it replaces the ground, the looks and
 * the dressing, but still relies on the inherited Find, Sow and AddSea for models, scattered
 * stones and the sea.
 */
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Bare rock around the mouth of a volcano at sunset, high above the sea.</summary>
public sealed class CraterLand : TropicLand
{
    public override string Colours => "tropic_sunset";

    /// <summary>
    /// Reads Colours, so that the one look on offer and the colours stay the same name.
    /// </summary>
    public override IReadOnlyList<string> Looks => [Colours];

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Stone = Find(draft, "rock_tooth"),
        StoneCount = 6f,
        Shape = new TrackShape { Seed = 6f, Depth = 8f, Rough = 0.8f, Hem = 0.1f, EdgeGlow = 0.5f, Back = [new(1.6f, 0.25f), new(2.8f, 1.2f), new(3.4f, 4f), new(5f, 14f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        AddSea(draft, 4.4f, [Sow(draft, "rock_tooth", 30f, (8f, 100f), (1.2f, 3.4f)), Sow(draft, "rock_boulder", 30f, (6f, 60f), (1f, 3f))]);
        Ridge.Line(draft, ["models/rock_tooth.glb", "models/rock_boulder.glb"], (4f, 12f), (1.9f, 3f), (0.6f, 1.3f), (0f, 0.3f));
        Ridge.Line(draft, ["templates/props/steam_vent.json"], (24f, 44f), (2.6f, 3.2f), (0.6f, 0.9f), (0f, 0.2f));
    }
}
