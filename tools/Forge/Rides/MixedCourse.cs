using System.Numerics;

namespace Korvalo.Forge.Rides;

/// <summary>About 300 m with a bit of everything.</summary>
public sealed class MixedCourse
{
    private const float LoopRadius = 8f;

    public MixedCourse(TrialYard yard)
    {
        Ground = TrackProfile.From(-10f, 0f).Straight(35f)
            .Step(0.1f).Straight(12f)                                              // a kerb up
            .Step(-0.1f).Straight(8f)                                              // and down again
            .Bend(10f, 30f).Straight(6f).Bend(8f, -30f).Straight(10f)              // a hill
            .Bend(8f, -20f).Straight(8f).Bend(10f, 20f).Straight(12f)              // its far side
            .Bend(8f, 20f).Straight(2f);                                           // a kicker
        Ground.Step(-2f).Turn(0f).Straight(5f).Turn(-10f).Straight(18f).Bend(12f, 10f).Straight(14f);  // with a sloping landing
        for (int i = 0; i < 8; i++) Ground.Step(0.25f).Straight(0.6f);             // stairs
        Ground.Straight(12f).Step(-2f).Straight(22f)                               // a drop of 2 m
            .Step(0.4f).Straight(15f);                                             // a high kerb

        Vector2 loopFoot = Ground.Straight(32f).End;
        Ground.Straight(16f)
            .Bend(8f, 45f).Straight(4f).Bend(6f, -45f).Straight(10f)               // a steep hill
            .Turn(-25f).Straight(10f).Bend(10f, 25f).Straight(40f);                // and the way down to the goal

        yard.Build(Ground);
        Loop = new LoopTrack(yard, loopFoot, LoopRadius);
        GoalZ = Ground.End.X - 20f;
    }

    public TrackProfile Ground { get; }
    public LoopTrack Loop { get; }
    public float GoalZ { get; }
}
