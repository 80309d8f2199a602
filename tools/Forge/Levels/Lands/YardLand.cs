/*
 * Surrounds the way with a flat goods yard: rows of rails, waiting wagons and buildings, with
 * chimneys far off. Dress builds all of it without calling the inherited one, then adds gulls, and
 * lamps by the look of the level.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Over the roofs of a goods train in a yard where more of them wait than anybody needs.</summary>
public sealed class YardLand : DepotLand
{
    private const string Night = "yard_night", Dawn = "yard_dawn";

    private static readonly string[] Waiting = ["wagon_far_1", "wagon_far_2", "wagon_far_3", "wagon_far_4"];

    /// <summary>
    /// Also the name of the day look: Dress compares the design's look with it to leave out the
    /// lamps.
    /// </summary>
    public override string Colours => "yard_noon";

    public override IReadOnlyList<string> Looks => [Colours, Night, Dawn];

    public override void Dress(LevelDraft draft)
    {
        const float ground = Wagons + 0.5f, rail = 0.25f;
        // Wagons share 14.5 and 20 and the rail height with two of the rows of rails, so change
        // these together. The rails at 9 stay empty.
        Ridge.AddView(
            draft,
            new LandView { Drop = ground, Roll = 0f, Rise = 0f, Sea = Deep, Far = FarLand.Plain, CloudDistance = draft.Random.Between(90f, 140f) },
            Line(draft, 9f, (6f, 6f), rail, "rails"),
            Line(draft, 20f, (6f, 6f), rail, "rails"),
            Line(draft, 14.5f, (6f, 6f), rail, "rails"),
            Line(draft, 14.5f, (9.6f, 19f), rail, Waiting),
            Line(draft, 20f, (9.6f, 12f), rail, Waiting),
            Line(draft, 26f, (52f, 70f), 0f, "signal_bridge"),
            Line(draft, 33f, (80f, 120f), 0f, "elephant"),
            Line(draft, 52f, (48f, 66f), 0f, "engine_shed"),
            new LandRow { Things = [Find(draft, "chimney")], IsFar = true, Away = new Vector2(110f, 150f), Distance = new Vector2(40f, 80f), Size = new Vector2(1.4f, 2f) });
        Ridge.Line(draft, ["models/gull.glb"], (12f, 36f), (1.55f, 1.7f), (1.2f, 1.4f), (0f, 0f));
        // Any look but the day's goes on to the floodlights; only night gets front lights as well.
        if (draft.Design.Look == Colours) return;
        Ridge.Line(draft, ["templates/props/floodlight_warm.json"], (20f, 30f), (1.7f, 1.75f), (1f, 1f), (0f, 0f), turns: false);
        if (draft.Design.Look == Night) FrontLights.Add(draft, Colour.FromHex("#FFD9A0"), 2f);
    }
}
