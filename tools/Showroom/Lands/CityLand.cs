/*
 * Builds a harbour at night, with a bike leaping between containers, stacked containers and towers
 * behind it, and lamps over the track. Build lays the ground and the bike, then the track, the
 * backdrop and the lights, and aims the view last. BuildBackdrop needs only the stage. Random
 * sources get fixed seeds, so the harbour comes out alike each time.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Showroom.Lands;

/// <summary>A leap from container to container in a harbour at night.</summary>
internal static class CityLand
{
    /// <summary>
    /// The height of one container. Stacks, props, bike and floodlight targets are worked out from
    /// it, so they move together when it changes.
    /// </summary>
    private const float Storey = 2.59f;
    /// <summary>
    /// Where the bike is along the track, in the gap between the containers at -2.8 and 7.2. Ride
    /// and the view both use it.
    /// </summary>
    private const float BikeAt = 1.5f;

    public static void Build(LandStage stage)
    {
        var ground = new Track([(-30f, 0f), (-10f, 0f), (0f, 0f), (10f, 0f), (34f, 0f)],
            new TrackShape { Half = 4f, Depth = 5f, Rough = 0f, Hem = 0f, Back = [(3f, 0f), (12f, 0f), (40f, 0f)], Step = 1.2f });
        stage.Add(ground.ToMesh(stage.Colours));
        stage.Ride(new Vector3(0f, Storey + 1.22f, BikeAt), 20f, "back", "ember", "man", 0.06f);
        StackTrack(stage);
        BuildBackdrop(stage);
        AddLights(stage);
        stage.LookAtBike(new Vector3(0f, Storey + 0.75f, BikeAt), up: 1.7f, ahead: 1.5f, high: 0.75f);
    }

    /// <summary>What lies behind the track.</summary>
    public static void BuildBackdrop(LandStage stage)
    {
        StackYard(stage);
        for (int i = 0; i < 40; i++) AddTower(stage, i);
    }

    private static void StackTrack(LandStage stage)
    {
        (float Z, int Level, string Paint)[] containers = [(-15.2f, 0, "signal"), (-9f, 0, "lagoon"), (-2.8f, 0, "signal"),
            (7.2f, 0, "lagoon"), (13.4f, 0, "sun_yellow"), (15.4f, 1, "signal"), (19.6f, 0, "signal")];
        foreach ((float z, int level, string paint) in containers)
        {
            stage.Put("container", new Vector3(0f, level * Storey, z), paint: ("lagoon", paint));
            // Only containers on the ground get the glowing strip, as its height is that of the
            // first storey's upper edge.
            if (level == 0) stage.AddBox(new Vector3(1.25f, Storey - 0.02f, z), new Vector3(0.06f, 0.09f, 5.9f), "neon_2");
        }

        stage.Put("ramp", new Vector3(0f, Storey, -3.1f));
        // Turned half round, so that it faces the ramp on the other side of the gap.
        stage.Put("ramp", new Vector3(0f, Storey, 9.4f), 180f);
        stage.Put("barrel", new Vector3(-0.4f, Storey, 11.4f));
        stage.Put("barrel", new Vector3(0.5f, Storey, 11.9f));
        // Two storeys up, on top of the one container that stands at level 1.
        stage.Put("checkpoint", new Vector3(0f, 2f * Storey, 15f));
        stage.Put("checkpoint_red", new Vector3(0f, 2f * Storey, 15f));
        stage.Put("tyre_stack", new Vector3(0.4f, 0f, 2f));
        stage.Put("tyre_stack", new Vector3(-0.3f, 0f, 2.7f));
        stage.Put("barrier", new Vector3(2.6f, 0f, -6f));
        stage.Put("barrier", new Vector3(2.6f, 0f, -3.8f));
        stage.Put("cone", new Vector3(2.7f, 0f, -2.2f));
    }

    private static void StackYard(LandStage stage)
    {
        var random = new RandomSource(4);
        // "cliff" is listed twice, so it comes up two times in five.
        string[] dull = ["lagoon", "signal", "paint_3", "cliff", "cliff"];
        float[] rows = [-12f, -19f, -27f];
        for (int row = 0; row < rows.Length; row++)
        {
            for (int k = -5; k < 8; k++)
            {
                // The upper limit is left out, so the front rows get 0 to 2 levels, with gaps, and
                // the last row 1 to 3, which closes the view behind them.
                int levels = random.Whole(0, 3) + (row > 1 ? 1 : 0);
                for (int level = 0; level < levels; level++)
                {
                    string paint = dull[random.Whole(0, dull.Length)];
                    stage.Put("container", new Vector3(rows[row], level * Storey, k * 6.5f + row * 2f + random.Between(-0.2f, 0.2f)),
                        paint: [("lagoon", paint), ("white", paint)]);
                }
            }
        }

        // Each frame stands on two legs 14 apart. A leg is 30 tall around a centre at 11, so it
        // ends at 26, just above the middle of the long beam at 25.
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-44f, -14f), (-62f, 34f)])
        {
            foreach (float side in (ReadOnlySpan<float>)[-7f, 7f])
                stage.AddBox(new Vector3(x, 11f, z + side), new Vector3(0.9f, 30f, 0.9f), "cliff");
            stage.AddBox(new Vector3(x, 25f, z + 7f), new Vector3(1.2f, 1.6f, 46f), "cliff");
            stage.AddBox(new Vector3(x, 10f, z), new Vector3(0.8f, 0.8f, 14f), "cliff");
            stage.AddBox(new Vector3(x, 33f, z + 7f), new Vector3(0.9f, 16f, 0.9f), "cliff");
        }
    }

    /// <summary>A block of flats, some of its windows lit.</summary>
    private static void AddTower(LandStage stage, int i)
    {
        var random = new RandomSource(i);
        // Sorts the towers into three ranks by turns. Each rank further back stands 45 further off
        // and is wider and 7 taller, so it shows above the one before it.
        int deep = i % 3;
        float wide = random.Between(9f, 14f) * (1f + 0.2f * deep);
        float tall = ((float[])[15f, 18f, 21f, 25f, 31f])[random.Whole(0, 5)] + 7f * deep;
        var foot = new Vector3(-105f - 45f * deep - random.Between(0f, 14f), -14f, -120f + i * 6.6f);
        stage.AddBox(foot + new Vector3(0f, tall * 0.5f, 0f), new Vector3(wide, tall, wide), "ridge");
        // A smaller box, 2 high, that sits exactly on the roof because its centre is 1 above it.
        stage.AddBox(foot + new Vector3(0f, tall + 1f, 0f), new Vector3(wide * 0.5f, 2f, wide * 0.4f), "ridge");

        // A tower 12 wide and 25 tall gets 6 columns and 9 rows, so 54 windows are considered.
        int columns = (int)MathF.Round(wide / 1.9f);
        int rows = (int)MathF.Round(tall / 2.8f);
        string[] lights = ["lamp", "lamp", "lamp", "neon", "neon_2"];
        for (int window = 0; window < columns * rows; window++)
        {
            // Leaves about seven windows in ten dark, with no box at all.
            if (random.Fraction() > 0.3f) continue;
            // X is the face towards the track. With 6 columns and 9 rows on that tower, window 13
            // is in row 2, column 1: about 6.9 up and 3 to the side of the middle.
            var place = new Vector3(wide * 0.5f, (window / columns + 0.49f) / rows * tall,
                (window % columns + 0.5f) / columns * wide - wide * 0.5f);
            stage.AddBox(foot + place, new Vector3(0.1f, 0.34f / rows * tall, 0.36f / columns * wide),
                lights[random.Whole(0, lights.Length)]);
        }
    }

    private static void AddLights(LandStage stage)
    {
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-2.9f, -5f), (-2.9f, 4.4f), (-2.9f, 11.4f)])
        {
            stage.Put("lamp_mast", new Vector3(x, 0f, z), stretch: new Vector3(1f, 1.75f, 1f));
            // Hangs 0.4 from the mast towards the track and aims at the height of the container
            // tops, where the bike rides.
            stage.AddFloodlight(new Vector3(x + 0.4f, 7.6f, z), new Vector3(0.9f, Storey, z + 0.3f), "#FFDDA0", 5.5f, 13f, 66f);
        }

        // These stand on the other side of the track from the masts, so the bike and containers
        // are lit from both sides.
        foreach (float z in (ReadOnlySpan<float>)[-3.5f, 6.5f])
            stage.AddLamp(new Vector3(8.5f, 9.5f, z), new Vector3(0f, 2.6f, z + 0.6f), "#FFE4B8", 3.6f, 19f, 38f);
    }
}
