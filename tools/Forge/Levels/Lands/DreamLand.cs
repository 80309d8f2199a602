/*
 * Lays out a bed as a land: a mattress deck, book blocks and a quilt over the ground, with a
 * sleeper, hung stars and a moon around it. Dress draws the drop first, since the hung things take
 * their height from it, then hands the view and its rows to Ridge and adds two lines of smaller
 * things. Hang and Load are helpers for those rows.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Over the blanket of somebody who is asleep, and counted with the sheep.</summary>
public sealed class DreamLand : Land
{
    /// <summary>
    /// Gives the paths ending in 1, 2 and 3. Dress uses them twice, loaded as templates for a row
    /// and as plain paths for Ridge.Line.
    /// </summary>
    private static readonly string[] Sheep = [.. Enumerable.Range(1, 3).Select(static number => $"templates/props/leaping_sheep_{number}.json")];

    public override Theme Theme => Theme.Special;

    public override string Colours => "special";

    public override string Deck => "models/mattress.glb";

    public override string Block => "models/book.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Shape = new TrackShape { Patch = 2.1f, Hem = 0.12f, Rough = 0f, Back = [new(1.4f, 0.15f), new(3.2f, 0.7f), new(6f, 2.4f), new(9f, 6f), new(11f, 14f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        // Kept in a local because the hung rows add to it. With a drop of 5, the two rows of stars
        // get an Up of 11 and 13 and the moon 12, so they stay clear of the way however deep the
        // land lies.
        float drop = random.Between(4f, 5.5f);
        Ridge.AddView(
            draft,
            new LandView
            {
                Drop = drop, Roll = random.Between(2.5f, 4f), Rise = 0.09f, Cover = LandCover.Quilt, Far = FarLand.None, FarSize = random.Between(0.9f, 1.1f),
                CloudDistance = 0f,
            },
            new Sleeper { Head = Load(draft, "models/sleeper.glb") },
            Hang(draft, "hung_star", (11f, 20f), (12f, 24f), drop + 6f, (0.7f, 1f)),
            Hang(draft, "hung_star", (26f, 55f), (10f, 20f), drop + 8f, (1f, 1.6f)),
            Hang(draft, "hung_moon", (34f, 40f), (90f, 130f), drop + 7f, (1.2f, 1.4f)),
            new LandRow { Things = [Load(draft, "models/alarm_clock.glb")], Away = new Vector2(18f, 24f), Distance = new Vector2(70f, 110f), Size = new Vector2(1.3f, 1.6f), Turn = new Vector2(-20f, 20f) },
            new LandRow { Things = [.. Sheep.Select(name => Load(draft, name))], Away = new Vector2(9f, 26f), Distance = new Vector2(9f, 18f), Size = new Vector2(1.1f, 1.4f) });
        Ridge.Line(draft, Sheep, (14f, 30f), (3f, 3.6f), (1f, 1.2f), (0.1f, 0.2f), turns: false);
        Ridge.Line(draft, ["models/toy_block.glb"], (12f, 26f), (2.9f, 3.6f), (0.8f, 1.1f), (0.1f, 0.3f));
    }

    private static LandRow Hang(LevelDraft draft, string model, (float, float) away, (float, float) distance, float up, (float, float) size) => new()
    {
        Things = [Load(draft, $"models/{model}.glb")],
        Away = new Vector2(away.Item1, away.Item2),
        Distance = new Vector2(distance.Item1, distance.Item2),
        Size = new Vector2(size.Item1, size.Item2),
        Turn = new Vector2(-25f, 25f),
        Up = up,
    };

    /// <summary>
    /// Takes a whole path with its extension, because the sheep are JSON templates and the other
    /// things are .glb models.
    /// </summary>
    private static Template Load(LevelDraft draft, string path) => draft.Assets.Load<Template>(path);
}
