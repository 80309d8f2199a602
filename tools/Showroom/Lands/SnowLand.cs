/*
 * Lays out a snow scene on a LandStage, with the bike partway up a ramp. Build makes the track
 * first, since dust, furniture and lights ask it for heights, but the bike's height and pitch come
 * from RampHeight, which follows the ramp's curve. Furnish puts the ramp model at RampAt, the same
 * value that RampHeight starts from, so moving it moves both. The valley is MountainLand's, with
 * snowy pines.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Showroom.Lands;

/// <summary>A ramp in the snow at sunset, under floodlights.</summary>
internal static class SnowLand
{
    private const float BikeAt = 1f;
    private const float RampAt = -0.95f;

    public static void Build(LandStage stage)
    {
        var track = new Track([(-28f, 0.8f), (-18f, 0.2f), (-10f, 0f), (-5f, 0f), (0f, 0f), (3.2f, -0.1f), (4.6f, -0.7f), (6.5f, -0.9f),
            (9f, -0.5f), (12f, 0.2f), (16f, 0.4f), (21f, 1.6f), (28f, 3f)],
            new TrackShape { Seed = 5f, Hem = 0.2f, Back = [(1.6f, 0.1f), (5f, 0.9f), (11f, 3.5f)] });
        stage.Add(track.ToMesh(stage.Colours));
        (float low, float top) = (RampHeight(BikeAt - 0.675f), RampHeight(BikeAt + 0.675f));
        // The wheels are taken as 1.35 m apart. At z = 0.325 and 1.675 the ramp is 0.27 and 0.85
        // high, so the bike sits at about 0.58 and pitches 23.3 degrees, plus 2.
        stage.Ride(new Vector3(0f, (low + top) * 0.5f + 0.02f, BikeAt), MathF.Atan2(top - low, 1.35f) * Rotations.ToDegrees + 2f, "stand",
            "ember", "man");
        stage.AddDust(track, BikeAt - 1.6f, "#E9ECFF", 0.35f);

        Furnish(stage, track);
        BuildBackdrop(stage);
        // Looks from a fixed height of 0.6, near that of the bike on the ramp; the track's own
        // height would be too low.
        stage.LookAtBike(new Vector3(0f, 0.6f, BikeAt));
    }

    /// <summary>What lies behind the track.</summary>
    public static void BuildBackdrop(LandStage stage)
    {
        // An even rise of 2 lifts the whole valley, where the mountain tilts it.
        MountainLand.BuildValley(stage, "pine_snow", 6f, (_, _) => 2f);
        stage.AddRange(Landforms.Peaks((-200f, -60f, 44f, 66f), (-190f, 10f, 26f, 50f), (-230f, 60f, 54f, 80f), (-190f, 120f, 34f, 60f),
            (-260f, -4f, 46f, 70f), (-230f, -130f, 46f, 80f), (-230f, 170f, 50f, 80f)),
            p => p.Y > 16f + 14f * Landforms.Wave(p.X, p.Z, 20f));
        stage.AddCloud(new Vector3(-260f, 62f, -80f), 14f, 1);
        stage.AddCloud(new Vector3(-300f, 74f, 20f), 16f, 2);
        stage.AddCloud(new Vector3(-240f, 48f, 84f), 12f, 3);
        stage.AddSnow(150);
    }

    /// <summary>
    /// Climbs from 0.03 at RampAt to 1.18 after 3.2 m, and must be kept in step with the shape of
    /// the ramp model. Max holds places before the ramp at 0.03, as a negative number to the power
    /// of 1.7 would give NaN. Nothing stops the climb past the lip, so ask only for places on the
    /// ramp.
    /// </summary>
    private static float RampHeight(float z) => 1.15f * MathF.Pow(MathF.Max(0f, z - RampAt) / 3.2f, 1.7f) + 0.03f;

    private static void Furnish(LandStage stage, Track track)
    {
        stage.Put("ramp", new Vector3(0f, 0f, RampAt));
        // Turned round to face the first ramp, and set 5 cm into the snow so that no gap shows
        // below it.
        stage.Put("ramp", new Vector3(0f, track.HeightAt(10f) - 0.05f, 10.6f), 180f);
        stage.Stand(track, "fence", -6f, -1.8f);
        stage.Stand(track, "fence", -8.4f, -1.8f);
        stage.Stand(track, "crate", 5.4f, -0.2f, 0.05f, 8f);
        stage.Stand(track, "arrow_sign", 12.5f, -1.8f);
        foreach ((float z, float x) in (ReadOnlySpan<(float, float)>)[(-3.4f, -2.2f), (8f, -2.3f)])
        {
            stage.Stand(track, "lamp_mast", z, x);
            // The light hangs slightly nearer the camera than its mast and points across the
            // track. Both its ends follow the track's height at z.
            stage.AddFloodlight(new Vector3(-1.9f, track.HeightAt(z) + 4.3f, z), new Vector3(0.6f, track.HeightAt(z), z + 0.3f), "#FFC56B",
                2.1f, 9f, 62f);
        }

        (float Z, float X, float Size)[] pines = [(-13f, -3.2f, 1.3f), (-5f, -6f, 1.15f), (-15f, -5.5f, 1.6f), (12.4f, -4.4f, 1.2f),
            (14.6f, -3.4f, 1.45f), (17.6f, -5.4f, 1.3f), (6.3f, -7.5f, 1f), (3.4f, -8.5f, 1.2f), (9.9f, -6.3f, 0.9f)];
        // Pines further back than x = -4 are set deeper: 0.35 at x = -3.2, but 1.7 at x = -8.5.
        foreach ((float z, float x, float size) in pines)
            stage.Stand(track, "pine_snow", z, x, 0.35f + MathF.Max(0f, -x - 4f) * 0.3f, z * 50f, size);
        foreach ((float z, float x) in (ReadOnlySpan<(float, float)>)[(-4f, -2.7f), (7.4f, -2.8f), (13.2f, -2.5f)])
            stage.Stand(track, "rock_boulder", z, x, 0.3f, z * 40f, 0.8f);
    }
}
