using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>What players see and read of each kind of challenge.</summary>
public sealed class LevelChallengeAssetLibraryUI : DataAsset
{
    public List<ChallengeDataUI> challengeDatas = [];

    public Texture? emptyChallengeSprite;

    public Texture? GetEmptyChallengeSprite => emptyChallengeSprite;

    public List<ChallengeDataUI> GetAllChallenges() => challengeDatas;

    public ChallengeDataUI GetData(LevelChallengeType type)
    {
        if (Find(type) is { } data) return data;
        D.LogError($"ERROR: TYPE IS NOT DEFINED : {type} returning first element.. ");
        return challengeDatas[0];
    }

    /// <summary>What players are told who fail because of a challenge.</summary>
    public string GetDeathMessage(LevelChallengeType type)
    {
        if (Find(type) is { } data) return data.DeathMessage;
        D.LogError($"could not find challenge type? {type}");
        return "Crash";
    }

    /// <summary>The entries of some kinds, in the order of this library.</summary>
    public List<ChallengeDataUI> GetChallengesSortedFromTypes(List<LevelChallengeType> types) =>
        [.. types.Select(FindOrFirst).OrderBy(challengeDatas.IndexOf)];

    private ChallengeDataUI? Find(LevelChallengeType type) => challengeDatas.Find(data => data.Type == type);

    private ChallengeDataUI FindOrFirst(LevelChallengeType type)
    {
        if (Find(type) is { } data) return data;
        D.LogError($"ERROR: CHALLENGE TYPE IS NOT DEFINED: {type} define it here ");
        return challengeDatas[0];
    }

    public sealed class ChallengeDataUI
    {
        /// <summary>For designers.</summary>
        public string TypeString = "";

        public LevelChallengeType Type;
        public Texture? Sprite;

        /// <summary>The name of the icon that is shown where there is no picture.</summary>
        public string Icon = "Challenge";

        public string Title = "";
        public string Description = "";
        public string DeathMessage = "";

        /// <summary>The picture for a level's challenge: where that asks for a bike, the bike.</summary>
        public Texture? GetSprite(LevelData data, int challengeSet)
        {
            if (Type != LevelChallengeType.SpecificBike) return Sprite;
            return BikeDataManager.Instance!.GetBikeDataForBike(data.GetChallengeBike(challengeSet)).BikeSprite;
        }
    }
}
