using Korvalo.Common.Drives;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Levels;

/// <summary>
/// One run through a level: from the moment the level is there until the player begins anew or leaves. Each run has one of its own, so that
/// nothing of it gets into the next.
/// </summary>
public sealed class Ride
{
    public RideTimes Times { get; } = new();

    public RideCheckpoint Checkpoint { get; } = new();

    public FlipCount Flips { get; } = new();

    /// <summary>What is done on the player's bikes.</summary>
    public RunTricks Tricks { get; } = new();

    public GameState State { get; internal set; }

    /// <summary>How it has ended so far: a death counts as well, until the player gets to the goal after all.</summary>
    public GameResult Outcome { get; internal set; }

    public bool IsGoalReached { get; internal set; }

    /// <summary>What it has come to at the goal. None before.</summary>
    public RunResult? Result { get; internal set; }

    /// <summary>It was quicker than all before it.</summary>
    public bool WasNewRecord { get; internal set; }

    /// <summary>A developer has ended it, or taken a short cut.</summary>
    public bool WasFinishedByDebug { get; internal set; }

    public BikeController.DeathParameters? LatestDeath { get; internal set; }

    /// <summary>What bikes that are gone have ridden on their rear wheels, in metres.</summary>
    public float EarlierWheelies { get; internal set; }

    public GameType Type { get; internal set; } = GameType.SinglePlayer;

    /// <summary>What is special about the race; none in a run alone.</summary>
    public RaceMode? Mode { get; internal set; }

    /// <summary>A tournament's level is ridden alone, and nothing is won or stored.</summary>
    public bool IsPractise { get; internal set; }

    /// <summary>The drive to beat.</summary>
    public TrackData? Opponent { get; internal set; }

    /// <summary>The drives to watch: the followed one, and perhaps another beside it.</summary>
    public (TrackData? Main, TrackData? Secondary) Replays { get; internal set; }

    /// <summary>The opponent, or the player's own best drive.</summary>
    public GhostBikeController? Ghost { get; internal set; }

    internal ShadowProbe ShadowProbe { get; } = new();
}
