using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>
/// The secrets that players find in levels. What is found counts at once, and is paid and saved when the player next reaches a page that
/// shows it.
/// </summary>
public sealed class SecretCollectibleManager : Singleton<SecretCollectibleManager>
{
    /// <summary>Coins for each secret.</summary>
    public const int COIN_REWARD = 500;

    private static readonly string[] Achievements =
    [
        "achievement_rags_to_riches", "achievement_gotta_find_them_all", "achievement_there_you_are", "achievement_no_stone_unturned",
    ];

    /// <summary>By level, a 1 for each secret found and a 0 for each other one.</summary>
    private Dictionary<int, string> _found = [];

    private bool _shouldSave;

    /// <summary>What a player gets for one, with what the sponsors add.</summary>
    public static int PaidCoinReward => SponsorTrack.GetBoostedAmount(COIN_REWARD, Currency.Coins);

    /// <summary>Of all levels together.</summary>
    public int TotalNumberOfSecrets { get; private set; }

    /// <summary>In all levels together, as of the last time they were saved.</summary>
    public int SecretCollectiblesCollected { get; private set; }

    /// <summary>Earned since the last time they were saved.</summary>
    public int CoinsToBeRewarded { get; private set; }

    public static int GetAmountOfSecretCollectiblesCollectedInLevel(int levelIndex) =>
        Instance?._found.GetValueOrDefault(levelIndex)?.Count(static secret => secret == '1') ?? 0;

    public static int GetTotalAmountOfSecretCollectiblsInLevel(int levelIndex) =>
        levelIndex < 0 ? 0 : LevelDataManager.Instance?.GetAmountOfSecretCollectiblesInLevel(levelIndex) ?? 0;

    /// <summary>Forgets what it knows for what the save says, and what was found since.</summary>
    public void LoadFromSave()
    {
        _shouldSave = false;
        CoinsToBeRewarded = 0;
        _found = new Dictionary<int, string>(LocalDataManager.Instance?.LevelSecretCollectibles ?? []);
        CountTotalSecrets();
    }

    public void CountTotalSecrets()
    {
        SecretCollectiblesCollected = _found.Values.Sum(static secrets => secrets.Count(static secret => secret == '1'));
        TotalNumberOfSecrets = LevelDataManager.Instance?.GetTotalAmountOfSecretCollectibles() ?? 0;
    }

    public bool IsCollectibleCollected(int indexOfCollectible, int level) =>
        _found.TryGetValue(level, out string? secrets) && secrets.ElementAtOrDefault(indexOfCollectible) == '1';

    public void OnSecretCollectibleCollected(int lvlIndex, int index)
    {
        char[] secrets = CreateAndUpdateCollectibleString(lvlIndex).ToCharArray();
        if (index < 0 || index >= secrets.Length)
        {
            D.LogError($"Level {lvlIndex} has {secrets.Length} secrets by the list of levels, so number {index} can't be kept.", this);
            return;
        }

        secrets[index] = '1';
        _found[lvlIndex] = new string(secrets);
        CoinsToBeRewarded += COIN_REWARD;
        _shouldSave = true;
    }

    /// <summary>A level's secrets as they are saved, as many as the level has now.</summary>
    public string CreateAndUpdateCollectibleString(int lvlIndex) =>
        _found[lvlIndex] = _found.GetValueOrDefault(lvlIndex, "").PadRight(GetTotalAmountOfSecretCollectiblsInLevel(lvlIndex), '0');

    /// <summary>Pays and saves what was found since the last time, if there is anything.</summary>
    public void SaveSecretCollectibleData()
    {
        if (!_shouldSave || LocalDataManager.Instance is not { } save) return;
        _shouldSave = false;
        int coins = CoinsToBeRewarded;
        CoinsToBeRewarded = 0;
        save.LevelSecretCollectibles = new Dictionary<int, string>(_found);
        save.GiveEarnedCurrency(coins, Currency.Coins, allowJackpot: true);
        CountTotalSecrets();
        foreach (string achievement in Achievements) AchievementManager.SetAchievementProgress(achievement, SecretCollectiblesCollected);
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        LocalDataManager.Replaced += LoadFromSave;

        // Who leaves the game in the middle of a ride comes to no page.
        World.Application.Quitting += SaveSecretCollectibleData;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        LocalDataManager.Replaced -= LoadFromSave;
        World.Application.Quitting -= SaveSecretCollectibleData;
    }

    protected override void OnStart() => LoadFromSave();
}
