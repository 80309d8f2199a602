/*
 * Builds a land without ground of its own: the way rests on viaduct pieces from CreateCarriers,
 * and Dress sets rows of houses and taller landmarks behind it. Finding models and laying out rows
 * is left to inherited helpers, and both methods work on the draft they are given.
 */
using System.Numerics;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>On a viaduct through a town that turns its back on trains, and hangs its washing there.</summary>
public sealed class BackyardLand : DepotLand
{
    private static readonly string[] Houses = ["back_house_1", "back_house_2", "back_house_3"];

    public override string Colours => "town_backs";

    /// <summary>
    /// The one look bears the name of the colours, so renaming Colours renames the look that
    /// designs ask for.
    /// </summary>
    public override IReadOnlyList<string> Looks => [Colours];

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        yield return new TrackModels { Models = [Find(draft, "town_way")], Distance = 12f };
    }

    public override void Dress(LevelDraft draft)
    {
        // Taken as the view's Drop, so the land lies 11 m down.
        const float ground = 11f;
        Ridge.AddView(
            draft,
            new LandView { Drop = ground, Roll = 0f, Rise = 0f, Sea = Deep, Far = FarLand.None, CloudDistance = draft.Random.Between(80f, 120f) },
            Line(draft, 15f, (10.4f, 13f), 0f, Houses),
            Line(draft, 29f, (10.4f, 11f), 3f, Houses),
            Line(draft, 46f, (10.4f, 11f), 6.5f, Houses),
            new LandRow { Things = [Find(draft, "church"), Find(draft, "chimney")], Away = new Vector2(64f, 80f), Distance = new Vector2(34f, 60f), Size = new Vector2(1.5f, 2f), Up = 6f });
        Ridge.Line(draft, ["models/roof_cat.glb", "models/air_box.glb"], (24f, 50f), (1.6f, 1.65f), (0.9f, 1f), (0f, 0f), turns: false);
    }
}
