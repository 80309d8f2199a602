using Korvalo.Game.Data.Challenges;


namespace Korvalo.Game.Data.Catalogue;

public sealed partial class LevelChallengeData
{
    public sealed class ChallengeEntry
    {
        /// <summary>The numbers of its kinds, as "3_12". Saves know it by this.</summary>
        public string ChallengeId = "";

        public List<LevelChallengeMetaData> MetaDatas = [];

        internal List<LevelChallengeType> GetTypes() => [.. ChallengeId.Split('_').Select(Enum.Parse<LevelChallengeType>)];

        public Bike? FindBike() => MetaDatas.OfType<SpecificBikeChallengeMetaData>().FirstOrDefault()?.Bike;
    }
}
