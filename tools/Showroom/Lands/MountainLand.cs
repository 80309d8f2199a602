/*
 * Lays out a mountain scene on a LandStage. Build makes the track first, because the bike, the
 * dust and the furniture take their heights from it, then adds the backdrop and the camera. Points
 * and places run along z, and the camera stands at positive x, so things with negative x are
 * behind the track. BuildValley takes its tree, seed and rise from the caller, and SnowLand uses
 * it too.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Showroom.Lands;

/// <summary>A climb on a green ridge, above a valley of pines and before a snowy range.</summary>
internal static class MountainLand
{
    private const float BikeAt = 1.2f;

    public static void Build(LandStage stage)
    {
        var track = new Track([(-26f, -2.2f), (-16f, -1f), (-9f, -0.9f), (-4f, -0.1f), (0f, 1f), (4f, 2.7f), (7f, 3.7f), (10f, 4f),
            (13.5f, 4.1f), (17f, 5.2f), (21f, 7.4f), (27f, 9.5f)], new TrackShape());
        stage.Add(track.ToMesh(stage.Colours));
        // The height is asked of the track, so the bike and the camera follow when the points
        // above change.
        var bike = new Vector3(0f, track.HeightAt(BikeAt), BikeAt);
        // The bike stands 2 cm clear of the ground, with its nose 5 degrees higher than the slope.
        stage.Ride(bike + new Vector3(0f, 0.02f, 0f), track.SlopeAt(BikeAt) + 5f, "forward", "ember", "man");
        stage.AddDust(track, BikeAt - 0.8f, "#F6DDB4", 0.4f);

        FurnishTrack(stage, track);
        BuildBackdrop(stage);
        stage.LookAtBike(bike);
    }

    /// <summary>What lies behind the track.</summary>
    public static void BuildBackdrop(LandStage stage)
    {
        // The rise tilts the valley along the track: 4 m up at z = 80, 3 m down at z = -60.
        BuildValley(stage, "pine", 3f, (x, z) => 0.05f * z);
        stage.AddRange(Landforms.Peaks((-200f, -74f, 38f, 62f), (-190f, -10f, 26f, 50f), (-230f, 46f, 58f, 80f), (-190f, 100f, 34f, 60f),
            (-260f, -22f, 44f, 70f), (-230f, -130f, 46f, 80f), (-230f, 150f, 50f, 80f)),
            p => p.Y > 23f + 9f * Landforms.Wave(p.X, p.Z, 13f));
        stage.AddCloud(new Vector3(-260f, 66f, -90f), 16f, 1);
        stage.AddCloud(new Vector3(-300f, 84f, 4f), 13f, 2);
        stage.AddCloud(new Vector3(-240f, 60f, 96f), 14f, 3);
    }

    /// <summary>Hills below the track with a wood on them.</summary>
    public static void BuildValley(LandStage stage, string tree, float seed, Func<float, float, float> rise)
    {
        // Hills wave around -9, and beyond x = -40 the ground climbs 12 cm a metre towards the
        // range: at x = -90 that adds 6 m.
        float Height(float x, float z) => -9f + 5.5f * Landforms.Wave(x, z, 34f, seed) + MathF.Max(0f, -x - 40f) * 0.12f + rise(x, z);
        static string Paint(Vector3 place) => Landforms.Wave(place.X, place.Z, 15f, 8f) > 0.05f ? "field_light" : "field";
        stage.Add(Landforms.Hills(stage.Colours, (-120f, -9f), (-90f, 110f), 5f, Height, Paint));
        var random = new RandomSource(9);
        // These are 230 tries, not 230 trees: places where the wave is low stay bare.
        for (int i = 0; i < 230; i++)
        {
            // The power crowds trees towards the track: a fraction of 0.5 gives x = -48.5, where
            // an even spread would give -56.
            float x = -16f - 80f * MathF.Pow(random.Fraction(), 1.3f);
            float z = random.Between(-60f, 80f);
            if (Landforms.Wave(x, z, 18f, 5f) > -0.12f)
                stage.Put(tree, new Vector3(x, Height(x, z) - 0.3f, z), random.Between(0f, 360f), size: random.Between(1f, 1.9f));
        }
    }

    private static void FurnishTrack(LandStage stage, Track track)
    {
        stage.Stand(track, "log", 5.2f, sink: 0.05f, leans: true);
        stage.Stand(track, "arrow_sign", -2.2f, -1.9f);
        stage.Stand(track, "fence", -5f, -1.7f, leans: true);
        stage.Stand(track, "fence", -7.3f, -1.7f, leans: true);
        stage.Stand(track, "rock_tooth", 12.5f, -3.2f, 0.3f, 40f);

        var random = new RandomSource(5);
        // Two rims lie before the track and three behind it. The 5 in the draw below must stay
        // equal to the length of this array.
        float[] rims = [1.6f, 1.5f, -1.25f, -1.6f, -1.9f];
        for (int i = 0; i < 70; i++)
            stage.Stand(track, "grass", random.Between(-12f, 18f), rims[random.Whole(0, 5)] + random.Between(-0.1f, 0.1f),
                turn: random.Between(0f, 360f), size: random.Between(0.45f, 0.9f));
        // Goes on with the same random source as the grass, so changing the number of tufts
        // changes the cliff as well.
        stage.StudCliff(track, (-8f, 14f), 34, (0.2f, 0.5f), random);

        (float Z, float X, float Size)[] pines = [(-9.5f, -3.6f, 1.25f), (-7f, -5.4f, 1.05f), (-12f, -5f, 1.5f), (-4.6f, -7.5f, 0.9f),
            (8.2f, -3.6f, 1f), (10.2f, -4.8f, 1.3f), (13.8f, -4.6f, 1.3f), (16.6f, -6.2f, 1.1f), (12f, -7.5f, 1.15f)];
        // Pines further than 4 m behind are set deeper, 0.5 at x = -3.6 but about 2.1 at x = -7.5.
        // Their turn comes from z, so they differ without random draws.
        foreach ((float z, float x, float size) in pines)
            stage.Stand(track, "pine", z, x, 0.5f + MathF.Max(0f, -x - 4f) * 0.45f, z * 50f, size);
        foreach (float z in (ReadOnlySpan<float>)[-3.6f, 6.4f, 11.6f]) stage.Stand(track, "bush", z, -2.6f, 0.25f, z * 30f, 0.7f);
    }
}
