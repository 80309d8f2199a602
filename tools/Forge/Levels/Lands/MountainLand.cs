/*
 * Dresses Forest levels as a grassy ridge before a valley. Looks stays empty, so Land.Of comes
 * here for Forest looks that no land names as its own. The look is read again in CreateGround,
 * CreateCarriers and Dress, and a look without an arm gets pines. Dress first adds the view with
 * its far crops, then lines the way itself with tall and low things.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A grassy ridge before a valley and a snowy range: among pines, in a meadow of sunflowers, or in an autumn wood.</summary>
public sealed class MountainLand : Land
{
    private const string Meadow = "mountain_meadow";
    private const string Autumn = "mountain_autumn";
    /// <summary>
    /// Has no arm in Dress, so it shares the pines of the default and differs by its rails alone.
    /// </summary>
    private const string Siding = "mountain_siding";

    public override Theme Theme => Theme.Forest;

    public override string Colours => "mountain";

    /// <summary>
    /// Grass is listed twice so that two of the three tufts are grass and one is flowers; the
    /// autumn look has no flowers. The cast gives the conditional its type, which bare collection
    /// expressions don't have.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Tufts = [.. (draft.Design.Look == Autumn ? (string[])["grass"] : ["grass", "grass", "flowers"]).Select(name => Load(draft, name))],
        Stone = Load(draft, "rock_boulder"),
    };

    /// <summary>
    /// An X of -2.5 puts the rails' origin 0.7 m outside the 1.8 m of HalfWidth that wheels need.
    /// Other looks yield nothing.
    /// </summary>
    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        // Rails that nobody needs any more lie in the grass beside the way.
        if (draft.Design.Look == Siding) yield return new TrackModels { Models = [Load(draft, "rails")], X = -2.5f, Up = 0.06f };
    }

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        // The draws happen in the order they are written: Drop, Roll, FarSize, CloudDistance, then
        // those of the chosen crops. A draw added or moved here changes the values that come after
        // it, and with them the scenery of levels that are built again.
        Ridge.AddView(draft, new LandView
        {
            Water = draft.Assets.Load<Material>("materials/water/light.json"),
            Drop = random.Between(8f, 11f),
            Roll = random.Between(4f, 7f),
            FarSize = random.Between(0.8f, 1.3f),
            CloudDistance = random.Between(70f, 130f),
            Crops = draft.Design.Look switch
            {
                Meadow =>
                [
                    Grow(draft, "broadleaf_far", "broadleaf", random.Between(30f, 45f), -0.1f),
                    Grow(draft, "pine_far", "pine", random.Between(15f, 25f), 0.1f),
                    Sow(draft, "sunflower_far", 700f, 0.05f),
                    Sow(draft, "hay_bale", 12f, -1f),
                ],
                Autumn => [Grow(draft, "broadleaf_far", "broadleaf", random.Between(90f, 120f), -0.2f), Grow(draft, "pine_far", "pine", 40f, 0f)],
                _ => [Grow(draft, "pine_far", "pine", random.Between(110f, 170f), random.Between(-0.2f, 0.05f))],
            },
        });
        (string[] tall, string[] low) = draft.Design.Look switch
        {
            Meadow => ((string[])["broadleaf"], (string[])["hay_bale", "bush"]),
            Autumn => (["broadleaf", "broadleaf", "pine"], ["bush", "rock_boulder", "bush"]),
            _ => (["pine", "pine", "broadleaf"], ["bush", "rock_tooth", "rock_boulder"]),
        };
        Ridge.Line(draft, GetPaths(tall), (5f, 19f), (3.8f, 5.8f), (1f, 1.6f), (0.6f, 1.4f));
        // Sunflowers follow each other at 1 to 7, much closer than the trees, and don't turn.
        // Those in the view face the track too, through FacesTrack in Sow.
        if (draft.Design.Look == Meadow) Ridge.Line(draft, GetPaths(["sunflower"]), (1f, 7f), (2.7f, 4.2f), (0.8f, 1.3f), (0.1f, 0.6f), turns: false);
        Ridge.Line(draft, GetPaths(low), (12f, 34f), (2.6f, 3.2f), (0.7f, 1.1f), (0.2f, 0.3f));
    }

    /// <summary>A wood all over the land.</summary>
    private static LandCrop Grow(LevelDraft draft, string far, string near, float count, float clearings) =>
        new() { Thing = Load(draft, far), NearThing = Load(draft, near), Count = count, Clearings = clearings };

    /// <summary>A field near the track.</summary>
    private static LandCrop Sow(LevelDraft draft, string thing, float count, float clearings) =>
        new() { Thing = Load(draft, thing), Count = count, Clearings = clearings, Away = new Vector2(28f, 90f), Size = new Vector2(1.6f, 2.2f), FacesTrack = true };

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>(GetPath(model));

    private static string[] GetPaths(string[] models) => [.. models.Select(GetPath)];

    /// <summary>
    /// Takes a bare name, so "pine" becomes "models/pine.glb". Crops need the loaded template and
    /// go through Load, while Ridge.Line wants paths and gets them from GetPaths.
    /// </summary>
    private static string GetPath(string model) => $"models/{model}.glb";
}
