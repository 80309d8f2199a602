using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Replays;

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
