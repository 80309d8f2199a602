/*
 * Sends a fairy ahead of the player's bike and decides the challenge by whether she is caught.
 * Starting subscribes to the static events of Fairy and to the run's bike event, which creates her
 * or sends the present one off again. A catch raises the count, her escape fails the challenge at
 * once, and the finish completes or fails it by that count. Ending takes back the same
 * subscriptions; the static ones would otherwise go on calling this object.
 */
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>A fairy flies ahead to the goal. Who hasn't touched her before she is there has lost.</summary>
public sealed class ChaseTheFairyChallenge : LevelChallenge
{
    public float SpeedKMH = SPEED_KMH_DEFAULT_VALUE;

    /// <summary>Metres before the bike at which her flight begins.</summary>
    public float StartOffset = START_OFFSET_DEFAULT_VALUE;

    /// <summary>Her own way through the level; without it she follows the level's.</summary>
    public SplineContainer? fairySpline;

    private const float SPEED_KMH_DEFAULT_VALUE = 36f;
    private const float START_OFFSET_DEFAULT_VALUE = 30f;

    /// <summary>Metres above the bike where she is first seen.</summary>
    private const float FirstHeight = 3f;

    public event Action? FairyCaught;

    public override LevelChallengeType Type => LevelChallengeType.ChaseTheFairy;

    public override bool ShouldSoftKillPlayer => true;

    public int FairiesCaught { get; private set; }

    public int FairiesInLevel => 1;

    public SplineContainer? FairySpline => fairySpline;

    private bool AreAllCaught => FairiesCaught >= FairiesInLevel;

    /// <summary>The finish doesn't let anybody through whom she still flies before.</summary>
    public override bool IsChallengeCurrentlyCompleted() => base.IsChallengeCurrentlyCompleted() && AreAllCaught;

    public override void OnGameFinished()
    {
        if (AreAllCaught) CompleteChallenge();
        else FailChallenge();
    }

    public override bool OnValidate()
    {
        bool hasChanged = SetIfMissing(ref SpeedKMH, SPEED_KMH_DEFAULT_VALUE);
        // The call stands before the "or" on purpose: with hasChanged first, a filled-in speed
        // would skip it and leave a missing offset as it is.
        return SetIfMissing(ref StartOffset, START_OFFSET_DEFAULT_VALUE) || hasChanged;
    }

    protected override void OnStarted()
    {
        FairiesCaught = 0;
        Fairy.FairyCaught += OnFairyCaught;
        Fairy.FairyGotAway += FailChallenge;
        Run?.OnPlayerBikeSet += OnPlayerBikeSet;
    }

    protected override void OnEnded()
    {
        Fairy.FairyCaught -= OnFairyCaught;
        Fairy.FairyGotAway -= FailChallenge;
        Run?.OnPlayerBikeSet -= OnPlayerBikeSet;
    }

    private void OnFairyCaught()
    {
        FairiesCaught++;
        Callbacks.Raise(FairyCaught, this);
    }

    private void OnPlayerBikeSet()
    {
        // Once she is caught, a later bike in the same run gets no new fairy.
        if (AreAllCaught || Run is not { PlayerBike: { } bike, MetaData: { } level } run) return;
        if (Fairy.Instance is { } fairy)
        {
            // After a checkpoint she keeps her route and progress, which Initialize would throw
            // away to place her anew before the bike.
            if (!run.IsCheckpointReached) Send(fairy);
            return;
        }

        SceneObject made = GameData.Instance?.LevelChallengeProps.FairyPrefab?.Create() ?? new SceneObject("Fairy") { Components = { new Fairy() } };
        made.IsGenerated = true;
        made.Transform.SetPose(bike.Position + new Vector3(0f, FirstHeight, 0f), bike.Transform.Rotation);
        made.MoveTo(level.Object, keepWorldPose: true);
        Send(made.GetInChildren<Fairy>()!);
    }

    /// <summary>
    /// Fairy reckons in metres per second, so the default of 36 km/h becomes 10.
    /// </summary>
    private void Send(Fairy fairy) => fairy.Initialize(SpeedKMH / BikeController.KmhPerMetrePerSecond, StartOffset, fairySpline);
}
