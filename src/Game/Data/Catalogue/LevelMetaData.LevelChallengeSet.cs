using Korvalo.Game.Challenges;

namespace Korvalo.Game.Data.Catalogue;

public sealed partial class LevelMetaData
{
    /// <summary>One challenge: rules that hold together.</summary>
    public sealed class LevelChallengeSet
    {
        /// <summary>For designers.</summary>
        public string Set = "";

        /// <summary>The numbers of its kinds, as "3_12".</summary>
        public string ID = "";

        public List<LevelChallenge> Challenges = [];
    }
}
