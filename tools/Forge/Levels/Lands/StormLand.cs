/*
 * Builds a level on a railway bridge in a storm: CreateGround leaves the ground out and
 * CreateCarriers repeats a trestle under the way. Dress adds only the distant view and a light
 * from the front, and puts nothing beside the route.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Over an old railway bridge that nobody uses any more, in a thunderstorm at dusk.</summary>
public sealed class StormLand : Land
{
    public override Theme Theme => Theme.Depot;

    public override string Colours => "depot_storm";

    /// <summary>
    /// The one look equals Colours, so Ridge.LoadColours ends at the same file whether or not it
    /// finds one for the look.
    /// </summary>
    public override IReadOnlyList<string> Looks => [Colours];

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Wood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Striped, RampData.SupportStandMaterial.Wood);

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        // As an iterator, this loads the trestle only once the result is enumerated.
        yield return new TrackModels { Models = [Load(draft, "storm_trestle")], Distance = 12f };
    }

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        // The giraffes stand 90 to 130 m behind the way and 40 to 90 m apart.
        Ridge.AddView(
            draft,
            new LandView { IsLevel = true, Drop = 22f, Roll = 0f, Rise = 0f, Sea = 10f, Far = FarLand.Plain, CloudDistance = random.Between(34f, 46f) },
            new LandRow { Things = [Load(draft, "giraffe")], IsFar = true, Away = new Vector2(90f, 130f), Distance = new Vector2(40f, 90f), Size = new Vector2(2.9f, 3.6f), Turn = new Vector2(-14f, 14f) });
        FrontLights.Add(draft, Colour.FromHex("#9FB0E8"), 1.5f);
    }

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
