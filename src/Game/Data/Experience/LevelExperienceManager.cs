using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Experience;

/// <summary>Counts the player's experience, and pays for the levels that it leads to.</summary>
public sealed class LevelExperienceManager : Singleton<LevelExperienceManager>
{
    public const int ExperiencePerStar = 250;

    private const int MostForTricks = 10000;
    private const int ForVersus = 500;
    private const int ForVersusWon = 1000;

    public PlayerLevelDataSO PlayerLevelDataSO = new();

    /// <summary>What the player had when the run began.</summary>
    private int _expAtStartOfLevel;

    private int _levelAtStartOfLevel = 1;
    private int _totalExpGainedDuringLevel;

    public int GetCurrentLevel() => LocalDataManager.Instance?.PlayerLevel ?? 1;

    /// <summary>Within the current level.</summary>
    public int GetCurrentExperience() => LocalDataManager.Instance?.PlayerExperience ?? 0;

    public int GetExperienceRequiredForNextLevel() => PlayerLevelDataSO.GetNextLevelLevelRequirements(GetCurrentLevel());

    /// <summary>What the stars of the present run are worth.</summary>
    public int GetStarExp() => (LevelController.Instance?.Result?.Stars ?? 0) * ExperiencePerStar;

    public ExperienceData GetExperienceDataForLevel(int level, int startExp, int expGot) =>
        new(startExp, PlayerLevelDataSO.GetNextLevelLevelRequirements(level), expGot, level);

    /// <summary>What the player had when the run began, and what the run has brought.</summary>
    public ExperienceData GetBaseExperienceData() =>
        GetExperienceDataForLevel(_levelAtStartOfLevel, _expAtStartOfLevel, _totalExpGainedDuringLevel);

    /// <summary>Adds experience and raises the player's level as far as it goes.</summary>
    public void AddExperience(int amount)
    {
        if (LevelController.Instance is { DEBUG_TESTAUSTILA: true } || LocalDataManager.Instance is not { } save) return;
        int experience = save.PlayerExperience + (int)(amount * (ItemDataManager.Instance?.GetExpModifierFromCollectedItems() ?? 1f));
        int level = save.PlayerLevel;
        while (experience >= PlayerLevelDataSO.GetNextLevelLevelRequirements(level))
        {
            experience -= PlayerLevelDataSO.GetNextLevelLevelRequirements(level);
            PayLevelUp(level);
            level++;
        }

        save.PlayerExperience = experience;
        save.PlayerLevel = level;
    }

    /// <summary>A level was finished alone.</summary>
    public void LevelFinishedWithStars(int stars) => AddFromRun(stars * ExperiencePerStar + GetTrickExperience());

    /// <summary>A race was finished.</summary>
    public void VersusLevelFinished(bool won) => AddFromRun(GetTrickExperience() + (won ? ForVersusWon : ForVersus));

    /// <summary>A run begins.</summary>
    public void OnLevelReset()
    {
        _expAtStartOfLevel = GetCurrentExperience();
        _levelAtStartOfLevel = GetCurrentLevel();
        _totalExpGainedDuringLevel = 0;
    }

    protected override void OnStart() => OnLevelReset();

    private static int GetTrickExperience()
    {
        if (LevelController.Instance?.Result is not { } result) return 0;
        return (int)MathF.Min(result.Tricks[^1].Points * result.TrickFactor, MostForTricks);
    }

    /// <summary>Players keep the level that they have reached, whatever goes wrong with its reward.</summary>
    private void PayLevelUp(int level)
    {
        try
        {
            LocalDataManager.Instance!.ModifyCurrency(PlayerLevelDataSO.GetGemReward(level), Currency.Gems);
        }
        catch (Exception exception)
        {
            D.LogError($"The reward of player level {level + 1} could not be paid. {exception}");
        }
    }

    private void AddFromRun(int amount)
    {
        AddExperience(amount);
        _totalExpGainedDuringLevel += amount;
    }

    /// <summary>What a bar of experience shows.</summary>
    /// <param name="startExp">Experience that the player had within the level.</param>
    /// <param name="expReq">Experience that the level takes.</param>
    /// <param name="expGot">Experience that was earned since.</param>
    public readonly record struct ExperienceData(int startExp, int expReq, int expGot, int startLevel);
}
