using Newtonsoft.Json;

namespace Korvalo.Game.Online.Friends;

public static partial class FriendListManager
{
    /// <summary>A race between two friends, one after the other. Saves hold its fields by their names.</summary>
    public sealed class FriendlyChallenge
    {
        public string? ChallengeId;
        public string? FriendId;
        public int LevelID;
        public Challenger WhoChallenged;
        public Status ChallengeStatus;
        public string? ChallengeMessage;

        /// <summary>Where the challenger's drive is kept.</summary>
        public string? ChallengeReplayAddress;

        public DateTime ChallengeTime;

        /// <summary>Seconds that the challenger took.</summary>
        public float ChallengeGameTime;

        public DateTime ResultTime;

        /// <summary>Seconds that the other one took.</summary>
        public float ResultGameTime;

        public string? ResultMessage;

        /// <summary>Where the other one's drive is kept.</summary>
        public string? ResultReplayAddress;

        public Challenger Winner;

        /// <summary>Both drives can be watched.</summary>
        [JsonIgnore]
        public bool IsReplayable => ChallengeStatus == Status.Finished && !string.IsNullOrEmpty(ResultReplayAddress);

        public float GetLocalFinishTime() => WhoChallenged == Challenger.Friend ? ResultGameTime : ChallengeGameTime;

        public float GetOpponentFinishTime() => WhoChallenged == Challenger.Me ? ResultGameTime : ChallengeGameTime;
    }
}
