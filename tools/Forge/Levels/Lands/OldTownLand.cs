/*
 * Builds a street on arches above canals, or, at low tide, a way that also runs over the canal's
 * floor. Each piece of ground gets either arches or land: IsCanalFloor decides that in
 * CreateCarriers and again in DressCanalFloor, so both must keep asking it. CreateGround turns the
 * ground off everywhere, and DressCanalFloor turns it on again for the low pieces, which therefore
 * have to be in the level before Dress runs. The other looks stay in Dress and vary its water,
 * rows and lights.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A street on arches over the canals of an old town, in the blue hour. At low tide what lies lower is the canal's floor.</summary>
public sealed class OldTownLand : Land
{
    /// <summary>
    /// Flood is the name of a look here. Inside a LandView initialiser the same word is the view's
    /// own property, a depth in metres.
    /// </summary>
    private const string LowTide = "oldtown_tide", Glass = "oldtown_glass", LastLamps = "oldtown_dark", Harbour = "oldtown_brass", HighTide = "oldtown_regatta", Flood = "oldtown_flood";

    /// <summary>Metres from the street down to the water, also when that is high, and from there to its ground.</summary>
    private const float Canal = 4.2f, HighWater = 1.4f, Depth = 2f;

    public override Theme Theme => Theme.OldTown;

    public override string Colours => "oldtown";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Wood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Wood, RampData.SupportStandMaterial.Wood);

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    /// <summary>
    /// The version for one piece is overridden because the answer depends on the height at which
    /// the piece starts. At low tide, with the lowest point at -4, a piece that starts at -3 lies
    /// on the floor and gets no arches, while one at 0 does.
    /// </summary>
    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft, TrackProfile ground)
    {
        if (!IsCanalFloor(draft, ground.Points[0].Y)) yield return new TrackModels { Models = [Load(draft, "quay_arch")], Distance = 9f };
    }

    public override void Dress(LevelDraft draft)
    {
        // Low tide shares nothing with the scene below, so it brings its own view, lanterns and
        // front light and leaves early.
        if (draft.Design.Look == LowTide)
        {
            DressCanalFloor(draft);
            return;
        }

        RandomSource random = draft.Random;
        float canal = draft.Design.Look is HighTide or Flood ? HighWater : Canal;
        bool isGlass = draft.Design.Look == Glass;

        // Around a spiral water that follows the way would climb with it.
        bool isLevel = draft.Towers.Count > 0;
        // In the harbour ships take the place of the two nearest rows of houses. The farther
        // houses and the church stay.
        LandRow[] near = draft.Design.Look == Harbour
            ? [new LandRow { Things = [Load(draft, "brass_ship")], Away = new Vector2(30f, 60f), Distance = new Vector2(50f, 80f), Size = new Vector2(0.9f, 1.2f), Up = Depth + 3f }]
            : [LineHouses(draft, 30f, -0.6f, 1f), LineHouses(draft, 50f, 0.4f, 1.1f)];
        // Heights start at the street: Drop goes down to the canal's ground, 4.2 + 2 = 6.2 m, or
        // 1.4 + 2 = 3.4 m at high water. Up counts from that ground, which is why Depth is added
        // to it. Of Sea and Flood one is always 0: a level with towers uses Sea, the others Flood.
        Ridge.AddView(
            draft,
            new LandView
            {
                IsCarried = true, IsLevel = isLevel, Sea = isLevel ? HighWater : 0f, Flood = isLevel ? 0f : canal, Drop = canal + Depth, Roll = 0f, Rise = 0f, Glints = 90f, Far = FarLand.None, CloudDistance = random.Between(110f, 160f),
                Crops =
                [
                    new LandCrop
                    {
                        Thing = Load(draft, isGlass ? "wine_glass" : "gondola"), Count = isGlass ? 12f : 5f, Away = new Vector2(5f, isGlass ? 26f : 18f),
                        Size = isGlass ? new Vector2(1.6f, 3f) : new Vector2(0.8f, 1f),
                        FacesTrack = true, Clearings = -1f, Footing = LandFooting.Afloat,
                    },
                ],
            },
            [
                .. near,
                LineHouses(draft, 76f, 1.5f, 1.2f),
                new LandRow { Things = [Load(draft, "church")], Away = new Vector2(84f, 105f), Distance = new Vector2(45f, 90f), Size = new Vector2(1.5f, 1.9f), Up = 3f },
                new LandRow { Things = [.. GetHouses(draft)], IsFar = true, Away = new Vector2(124f, 170f), Distance = new Vector2(9f, 16f), Size = new Vector2(1.7f, 2.1f), Up = 2f },
            ]);
        // Leaves before the street lanterns and the brighter front light, so that the gas lamps
        // stand out in a weaker one of 1.7.
        if (draft.Design.Look == LastLamps)
        {
            LineLamps(draft);
            FrontLights.Add(draft, Colour.FromHex("#C8C4FF"), 1.7f);
            return;
        }

        Ridge.Line(draft, ["templates/props/street_lantern.json"], (16f, 27f), (1.5f, 1.52f), (0.9f, 0.9f), (0f, 0f), turns: false);
        Ridge.Line(draft, ["models/paper_lanterns.glb"], (12f, 24f), (4f, 9f), (1f, 1f), (-0.4f, -1f), turns: false);
        FrontLights.Add(draft, Colour.FromHex("#FFE2BC"), 3.4f);
    }

    /// <summary>One looks up at the quay from among the boats.</summary>
    private static void DressCanalFloor(LevelDraft draft)
    {
        const float wall = 13f, mud = 0.25f;
        // Taken over the whole draft, this is the same lowest point that IsCanalFloor measures
        // from.
        float floor = GetLowest(draft);
        foreach (SceneObject piece in draft.Level.Children)
        {
            // Passes over what has no TrackLand, and over street pieces, which keep their arches
            // and stay without ground.
            if (piece.Get<TrackLand>() is not { } ground || !IsCanalFloor(draft, ground.Line[0].Y)) continue;
            (ground.HasGround, ground.Shape) = (true, new TrackShape { Depth = 3f, Rough = 0.5f, Hem = 0.2f, Back = [new(1.5f, 0.1f), new(4f, 0.3f), new(9f, 0.6f), new(12f, 9f)] });
            (ground.Stone, ground.StoneCount) = (Load(draft, "rock_boulder"), 5f);
        }

        // The quay's edge is as high as the street.
        float quay = mud - floor - Depth;
        // Depth is taken off quay because the arches and LineHouses add it again. With the floor
        // at -4.2, quay is 0.25 + 4.2 - 2 = 2.45, and the arches rise 4.45 above the mud, back to
        // a street at height 0. The second row of houses stands 4 higher.
        Ridge.AddView(
            draft,
            new LandView
            {
                Water = draft.Assets.Load<Material>("materials/water/light.json"), IsLevel = true, Drop = mud, Roll = 0.15f, Rise = 0f, Far = FarLand.None, CloudDistance = draft.Random.Between(110f, 160f),
            },
            new LandRow { Things = [Load(draft, "quay_arch")], Away = new Vector2(wall, wall), Distance = new Vector2(9f, 9f), Up = quay + Depth },
            LineHouses(draft, wall + 2f, quay, 1f),
            LineHouses(draft, wall + 14f, quay + 4f, 1.1f));
        Ridge.Line(draft, ["models/paper_lanterns.glb"], (16f, 30f), (4f, 9f), (1f, 1f), (-1.4f, -2f), turns: false);
        FrontLights.Add(draft, Colour.FromHex("#FFE2BC"), 3.4f);
    }

    /// <summary>They go out, and are lit again for each ride: so they belong to the level, not to its ground.</summary>
    private static void LineLamps(LevelDraft draft)
    {
        // At last they stand so close that one rides through a row of lights, which dies behind the wheel.
        const float distance = 9f, close = 4.5f, avenue = 130f, away = 1.55f, margin = 1f;
        // The step shrinks once z is past the last 130 m before the goal. With the goal at 400,
        // lamps come at 9, 18 and so on to 279, then at 283.5 and every 4.5 up to 396. A way
        // shorter than 139 has the close step from its first lamp.
        for (float z = distance; z < draft.GoalZ; z += z > draft.GoalZ - avenue ? close : distance)
        {
            // No lamp stands over a gap, where HeightAt gives null, nor within 1 m of a stand. A
            // stand from 50 to 56 drops the lamp at 54 but leaves those at 45 and 63.
            if (draft.HeightAt(z) is { } height && !draft.Stands.Any(stand => stand.From - margin < z && z < stand.To + margin))
                draft.Place("Gas lamp", "templates/props/gas_lamp.json", new Vector3(-away, height, z));
        }
    }

    /// <summary>
    /// Other looks have no canal floor, and for them the heights aren't searched at all. The 1.5 m
    /// lets a floor rise a little and still count as one.
    /// </summary>
    private static bool IsCanalFloor(LevelDraft draft, float height) => draft.Design.Look == LowTide && height < GetLowest(draft) + 1.5f;

    /// <summary>
    /// Needs at least one piece, and a point in each: Min throws on an empty sequence of numbers.
    /// </summary>
    private static float GetLowest(LevelDraft draft) => draft.Ground.Min(static piece => piece.Points.Min(static point => point.Y));

    /// <summary>House by house, each in another colour.</summary>
    private static LandRow LineHouses(LevelDraft draft, float away, float up, float size) => new()
    {
        Things = [.. GetHouses(draft)],
        Away = new Vector2(away, away + 1.2f),
        Distance = new Vector2(5.6f, 6f) * size,
        Size = new Vector2(size, size),
        Up = up + Depth,
        Tints = { ["plaster_2"] = [Colour.FromHex("#C07A74"), Colour.FromHex("#B98A4E"), Colour.FromHex("#8C4652"), Colour.FromHex("#C9B08C"), Colour.FromHex("#6E6A8C")] },
    };

    private static IEnumerable<Template> GetHouses(LevelDraft draft) => Enumerable.Range(1, 3).Select(number => Load(draft, $"gable_{number}"));

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
