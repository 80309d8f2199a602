/*
 * Builds a station level on DepotLand: the track has no ground of its own and rests on repeated
 * station_way pieces. Dress passes Ridge the rows of rails, coaches, roofs and poplars behind the
 * way, then puts luggage beside the route.
 */
using System.Numerics;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Along the platforms of a station whose clocks are ahead of its trains.</summary>
public sealed class StationLand : DepotLand
{
    public override string Colours => "station_noon";

    public override IReadOnlyList<string> Looks => [Colours];

    /// <summary>
    /// Without ground here, CreateCarriers has to supply what the way rests on.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        yield return new TrackModels { Models = [Find(draft, "station_way")], Distance = 12f };
    }

    public override void Dress(LevelDraft draft)
    {
        // The farewell row is set from platform, 13.5 - 1.6 = 11.9, so it moves along with the
        // roofs. Coaches repeat the 6.6 of the second rails; change both together.
        const float ground = 3.8f, platform = 13.5f;
        Ridge.AddView(
            draft,
            new LandView { Drop = ground, Roll = 0f, Rise = 0f, Sea = Deep, Far = FarLand.Plain, CloudDistance = draft.Random.Between(80f, 120f) },
            Line(draft, -4.4f, (6f, 6f), 0.2f, "rails"),
            Line(draft, 6.6f, (6f, 6f), 0.2f, "rails"),
            Line(draft, 6.6f, (10f, 58f), 0.2f, "coach"),
            Line(draft, platform, (10f, 10f), 0f, "platform_roof"),
            Line(draft, platform - 1.6f, (14f, 40f), 3.75f, "farewell"),
            Line(draft, 36f, (58f, 66f), 0f, "station_front"),
            new LandRow { Things = [Find(draft, "poplar")], Away = new Vector2(48f, 60f), Distance = new Vector2(5f, 9f), Size = new Vector2(1f, 1.5f) });
        // Rounded to tenths, 1.7 to 1.75 puts practically all luggage 1.7 m behind the route.
        Ridge.Line(draft, ["models/suitcases.glb", "models/trunks.glb"], (26f, 48f), (1.7f, 1.75f), (0.5f, 0.5f), (0f, 0f), turns: false);
    }
}
