using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Game.Bikes;

public sealed partial class BikeController
{
    /// <summary>What killed the rider, and what follows from it.</summary>
    public sealed class DeathParameters
    {
        public PlayerDeathMode DeathMode = PlayerDeathMode.KillDriverAndExplodeBike;

        /// <summary>Throws the bike away.</summary>
        public AddForceParameters? ForceParameters;

        /// <summary>Where the push comes from.</summary>
        public Transform? KillerTransform;

        /// <summary>What the player reads instead of the usual words.</summary>
        public string? CustomDeathMessage;

        public FailReason FailReason;

        /// <summary>The challenges that this death fails.</summary>
        public List<LevelChallengeType> FailedChallenges = [];
    }
}
