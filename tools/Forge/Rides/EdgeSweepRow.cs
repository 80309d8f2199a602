namespace Korvalo.Forge.Rides;

/// <summary>What came of one edge with one lean, from the slowest ride to the fastest.</summary>
public sealed record EdgeSweepRow(float Nose, int Stride, EdgeRide[] Rides)
{
    /// <summary>How often neighbouring speeds ended differently.</summary>
    public int Changes => Rides.Skip(1).Where((ride, i) => ride.End != Rides[i].End).Count();

    /// <summary>Slow rides are stopped, faster ones pass and the fastest are thrown, without exceptions.</summary>
    public bool IsInOrder => !Rides.Skip(1).Where((ride, i) => ride.End < Rides[i].End).Any();

    public float HighestHop => MathF.Max(0f, Rides.Max(static ride => ride.Hop));

    public override string ToString() =>
        $"{Nose,4:F0} deg  {string.Concat(Rides.Select(static ride => "|>x"[(int)ride.End]))}  {Changes,2} changes, hop {HighestHop:F1} m";
}
