using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Versus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Races;

/// <summary>A friend's challenge: the time to beat is part of it, and the friend gets the player's drive in return.</summary>
public sealed class FriendRace : RaceMode
{
    private const string MessageWhenWon = "HAHAHAAHHA! YOU LOST!";
    private const string MessageWhenLost = "You win... This time";

    public override GameType Type => GameType.FriendlyChallenge;

    public override bool HasCheckpointAtStart => false;

    public override float? OpponentTime => FriendListManager.CurrentChallenge?.GetOpponentFinishTime();

    public override string PriceOfLeaving => LosesMatch;

    /// <summary>Takes up a challenge: fetches its drive, and shows the player against whom he is going to ride.</summary>
    /// <param name="onFailed">There is no such drive, or nobody answers.</param>
    public static void Begin(string challengeId, Action onFailed)
    {
        MainMenuState? asked = MainMenuUI.Instance?.GetCurrentState();
        FriendListManager.StartChallengeUsingChallengeId(challengeId, Ride, onFailed);

        void Ride(TrackData drive)
        {
            // Who has gone elsewhere while the drive was on its way can still take it up later.
            if (MainMenuUI.Instance?.GetCurrentState() != asked || asked == MainMenuState.Null)
            {
                FriendListManager.PutChallengeBack();
                return;
            }

            PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: false);
            PVPUI.Instance?.Greet(drive, GameType.FriendlyChallenge);
        }
    }

    public override void OnLevelMissing() => FriendListManager.PutChallengeBack();

    public override bool HasWon(LevelController run) => OpponentTime > run.GameTime;

    public override void OnFinished(LevelController run, RunResult result)
    {
        TrackDataCompressed? drive = TrackDataManager.Instance?.GetReplayForced()?.GetCompressed();
        FriendListManager.SetChallengeResult(run.LatestChallengeFriendId, result.IsWon, result.IsWon ? MessageWhenWon : MessageWhenLost, drive);
    }

    /// <summary>The friend has got it with the result.</summary>
    public override void KeepDrive(LevelController run, TrackData drive)
    {
    }

    public override void GiveUp(LevelController run)
    {
        string? id = run.LatestChallengeFriendId;
        FriendListManager.FriendlyChallenge? challenge = FriendListManager.GetChallengeAgainstFriend(id);
        if (challenge is not null) FriendListManager.SetChallengeResult(id, false, MessageWhenLost, null);
        VersusScreen.ShowDefeat(challenge is null ? "--" : $"{challenge.GetOpponentFinishTime()}s", 0f, 0f);
    }
}
