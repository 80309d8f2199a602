namespace Korvalo.Game.Data.Catalogue;

public sealed partial class LevelChallengeData
{
    /// <summary>What one level offers, easiest first.</summary>
    public sealed class LevelChallenges
    {
        /// <summary>For designers.</summary>
        public string InspectorName = "";

        public int LevelId;
        public List<ChallengeEntry> Challenges = [];
    }
}
