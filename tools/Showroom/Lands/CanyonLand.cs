/*
 * Builds two cliffs with a gorge between them, a bike in mid-leap, and mesas, hills and clouds
 * behind. Build makes both tracks before Furnish, which stands its props on them, and turns the
 * view to the bike at the end. BuildBackdrop needs nothing but the stage, so it can also be used
 * without the tracks.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Showroom.Lands;

/// <summary>A leap over a gorge between table mountains.</summary>
internal static class CanyonLand
{
    public static void Build(LandStage stage)
    {
        (float Away, float Drop)[] back = [(1.5f, 0.3f), (3f, 2.5f), (4f, 12f)];
        // Each pair is a place along the track and its height, with places rising. The left side
        // runs level to about -4.3 and then drops to -17.
        var left = new Track([(-30f, 0.4f), (-20f, 0.1f), (-13f, -0.2f), (-7f, 0f), (-4.9f, 0.1f), (-4.3f, -0.2f), (-4f, -1.4f),
            (-3.8f, -5f), (-3.2f, -10f), (-2.2f, -17f)], new TrackShape { Seed = 0.9f, Layers = 1f, Back = back, Depth = 13f });
        // Begins deep in the gorge and climbs to its edge near 3.8, since places have to rise here
        // too. Its own seed keeps it from repeating the left cliff's roughness.
        var right = new Track([(1.6f, -18f), (2.7f, -11f), (3.3f, -5f), (3.5f, -1.8f), (3.8f, -0.7f), (4.6f, -0.4f), (8f, -0.5f),
            (13f, -1f), (18f, -0.3f), (26f, 1.2f), (34f, 2f)], new TrackShape { Seed = 7.2f, Layers = 1f, Back = back, Depth = 13f });
        stage.Add(left.ToMesh(stage.Colours));
        stage.Add(right.ToMesh(stage.Colours));
        stage.Ride(new Vector3(0f, 2.35f, -0.3f), 13f, "back", "lagoon", "woman", 0.07f);
        Furnish(stage, left, right);
        BuildBackdrop(stage);
        // Aims at the same X and Z as the bike, but 0.75 lower; move both together.
        stage.LookAtBike(new Vector3(0f, 1.6f, -0.3f), 13.2f, 2f, 0.9f, 0.05f, 36f);
    }

    private static void Furnish(LandStage stage, Track left, Track right)
    {
        stage.Stand(left, "ramp", -7.7f, sink: -0.02f);
        stage.Stand(left, "arrow_sign", -9.4f, -1.8f);
        stage.Stand(left, "cactus", -13.2f, -2.3f, 0.2f, 180f, 0.8f);
        stage.Stand(left, "rock_tooth", -11.6f, -3.2f, 0.5f);
        stage.Stand(right, "checkpoint", 5.9f);
        stage.Stand(right, "checkpoint_red", 5.9f);
        stage.Stand(right, "barrel", 11.2f);
        stage.Stand(right, "barrel", 11.9f, 0.5f);
        stage.Stand(right, "cactus", 8.6f, -2.3f, 0.2f);
        stage.Stand(right, "cactus", 13.6f, -2.4f, 0.3f, size: 1.1f);
        stage.Stand(right, "rock_boulder", 10.6f, -2.6f, 0.3f);
        // One source serves both cliffs in turn, so a change to the left one's stones also changes
        // the right one's.
        var random = new RandomSource(2);
        stage.StudCliff(left, (-9f, -4.8f), 7, (0.25f, 0.6f), random);
        stage.StudCliff(right, (4.4f, 9f), 7, (0.25f, 0.6f), random);
    }

    /// <summary>What lies behind the track.</summary>
    public static void BuildBackdrop(LandStage stage)
    {
        // Flat at -26 apart from the waves, then climbing by 0.16 for each unit beyond X -60: at
        // -160 the ground is 16 higher.
        static float Height(float x, float z) => -26f + 3f * Landforms.Wave(x, z, 30f, 3f) + MathF.Max(0f, -x - 60f) * 0.16f;
        static string Paint(Vector3 place) => Landforms.Wave(place.X, place.Z, 22f, 8f) > 0.1f ? "field_light" : "field";
        stage.Add(Landforms.Hills(stage.Colours, (-190f, 6f), (-120f, 140f), 7f, Height, Paint));
        (float X, float Z, float Top, float Wide, float Length)[] mesas =
        [
            (-38f, -22f, 2f, 8f, 1.3f), (-46f, 26f, 5f, 9f, 1.2f), (-70f, 3f, -5f, 9f, 1f), (-95f, -48f, 15f, 16f, 1.5f),
            (-110f, 44f, 20f, 15f, 1.3f),
            (-150f, -4f, 17f, 16f, 1.6f), (-180f, 95f, 30f, 24f, 1.5f), (-180f, -100f, 28f, 24f, 1.4f), (-60f, 60f, 6f, 10f, 1.4f),
            (-62f, -62f, 8f, 10f, 1.4f),
            (-24f, 36f, -2f, 4f, 1f), (-20f, -3f, -5.5f, 2.6f, 1.2f), (-17f, 8f, -3.5f, 2.4f, 1f),
        ];
        for (int i = 0; i < mesas.Length; i++)
        {
            (float x, float z, float top, float wide, float length) = mesas[i];
            // Mesas start at -30, below the ground's base of -26, and adding 30 makes Top the
            // height of the summit itself: a Top of 2 gives a mesa 32 tall.
            stage.Add(Landforms.Mesa(stage.Colours, new Vector3(x, -30f, z), top + 30f, wide, i + 1, length));
        }

        stage.AddCloud(new Vector3(-260f, 52f, -66f), 13f, 1);
        stage.AddCloud(new Vector3(-300f, 66f, 40f), 15f, 2);
        stage.AddCloud(new Vector3(-280f, 40f, 4f), 8f, 3);
    }
}
