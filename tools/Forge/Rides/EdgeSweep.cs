/*
 * Describes edges and logs, and rides at one of them over a range of speeds. The builders make
 * tracks whose edge lies at EdgeRide.EdgeZ, where EdgeRide.Ride expects it. Ride collects one
 * result per speed in an EdgeSweepRow, slowest first.
 */
namespace Korvalo.Forge.Rides;

/// <summary>An edge that is ridden at with every speed.</summary>
public sealed record EdgeSweep(string Name, TrackProfile Track, float Height)
{
    public const int Slowest = 20;
    public const int Fastest = 100;

    public static readonly float[] Noses = [-8f, 0f, 7f, 10f, 15f, 20f, 30f, 40f];

    public static readonly EdgeSweep[] All =
    [
        new("ledge of 40 cm", Ledge(0.4f), 0.4f),
        new("ledge of 60 cm", Ledge(0.6f), 0.6f),
        new("ledge of 80 cm", Ledge(0.8f), 0.8f),
        new("container of 70 cm", Ledge(0.7f, 6f), 0.7f),
        new("log of 35 cm", Log(0.35f, 0.45f), 0.35f),
        new("log of 50 cm", Log(0.5f, 0.45f), 0.5f),
        new("far edge of a gap, 50 cm", FarEdge(0.5f), 0.5f),
        new("wall of 2.5 m", Ledge(2.5f), 2.5f),
    ];

    public static TrackProfile Ledge(float height, float length = 0f)
    {
        TrackProfile track = TrackProfile.From(-5f, 0f).Straight(EdgeRide.EdgeZ + 5f).Step(height);
        return length > 0f ? track.Straight(length).Step(-height).Straight(60f) : track.Straight(60f);
    }

    /// <summary>A round log that lies partly in the ground.</summary>
    public static TrackProfile Log(float height, float radius)
    {
        const int pieces = 12;
        TrackProfile track = TrackProfile.From(-5f, 0f).Straight(EdgeRide.EdgeZ + 5f);
        // Half the angle of the arc above ground: 0.35 m of a log with a radius of 0.45 m gives
        // acos(0.1 / 0.45), about 77 degrees. The arc leaves the ground right at EdgeZ, where the
        // track already stands, so the loop starts at 1.
        float half = MathF.Acos((radius - height) / radius), middle = EdgeRide.EdgeZ + radius * MathF.Sin(half);
        for (int i = 1; i <= pieces; i++)
        {
            (float sine, float cosine) = MathF.SinCos(half * (2f * i / pieces - 1f));
            track.To(middle + radius * sine, height - radius + radius * cosine);
        }

        return track.Turn(0f).Straight(60f);
    }

    /// <summary>Who jumped too short meets it from below.</summary>
    public static TrackProfile FarEdge(float height) =>
        TrackProfile.From(-5f, 0f).Straight(EdgeRide.EdgeZ + 1f).Step(-4f).Straight(4f).Step(4f + height).Straight(60f);

    public EdgeSweepRow Ride(TrialBike bike, float nose, int stride = 1)
    {
        // Stride 5 gives 80 / 5 + 1 = 17 rides; a stride that doesn't divide 80 ends below
        // Fastest.
        var rides = new EdgeRide[(Fastest - Slowest) / stride + 1];
        // The rides run in parallel on one track, so they must only read it. Each writes its own
        // slot, which keeps the order of speed whichever ends first.
        Parallel.For(0, rides.Length, i => rides[i] = EdgeRide.Ride(bike, Track, Height, Slowest + i * stride, nose));
        return new EdgeSweepRow(nose, stride, rides);
    }
}
