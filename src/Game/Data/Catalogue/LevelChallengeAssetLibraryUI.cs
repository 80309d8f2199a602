using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>What players see and read of each kind of challenge.</summary>
public sealed partial class LevelChallengeAssetLibraryUI : DataAsset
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
}
