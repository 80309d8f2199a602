using Korvalo.Engine.Maths;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Data.Saving;

/// <summary>
/// The player's settings and what the game has to remember once, each under its own key. They belong to the device: progress
/// that moves with the player stands in the save. Keys that say nothing, such as "aofjaiofjai", are those of files that players have.
/// </summary>
public static class PlayerPrefsHelper
{
    private const string ShadowsKey = "highShadows";
    private const string NameKey = "PlayerName";
    private const string LastLevelKey = "lastLevel";
    private const string ReplayFilesKey = "aofjaiofjai";

    /// <summary>No start of the game has come further than the first level yet.</summary>
    public static bool IsFirstStart { get => Read("firstStart", true); set => Write("firstStart", value); }

    /// <summary>Nothing uses it; the key is taken.</summary>
    public static bool IsRankedModeUnlockedShown
    {
        get => Read("IsRankedModeUnlockedShown");
        set => Write("IsRankedModeUnlockedShown", value);
    }

    public static bool IsLeagueModeUnlockedShown
    {
        get => Read("IsLeagueModeUnlockedShown");
        set => Write("IsLeagueModeUnlockedShown", value);
    }

    public static bool IsTournamentModeUnlockedShown
    {
        get => Read("IsTournamentModeUnlockedShown");
        set => Write("IsTournamentModeUnlockedShown", value);
    }

    public static bool UseShadows { get => Read(ShadowsKey); set => Write(ShadowsKey, value); }

    /// <summary>Nothing uses it; the key is taken.</summary>
    public static bool IsGDPRShown { get => Read("gdprshown"); set => Write("gdprshown", value); }

    public static bool PlayerHasAccessedAccountSettings { get => Read("apina2"); set => Write("apina2", value); }

    /// <summary>The player can log in by e-mail.</summary>
    public static bool PlayerHasEmail { get => Read("emailLogin"); set => Write("emailLogin", value); }

    /// <summary>The address by which the player can log in. Empty where there is none.</summary>
    public static string PlayerEmail { get => Store.GetText("PlayerEmail"); set => Store.Set("PlayerEmail", value); }

    public static bool PlayerHasUnlinkedEmailManually { get => Read("emailLoginUnlink"); set => Write("emailLoginUnlink", value); }

    /// <summary>Nothing uses it; the key is taken.</summary>
    public static bool PlayerHasAccessedSettings
    {
        get => Read("PlayerHasAccessedSettings");
        set => Write("PlayerHasAccessedSettings", value);
    }

    /// <summary>The level that was opened or finished last.</summary>
    public static int LastLevelOpened
    {
        get => Store.Has(LastLevelKey) ? Store.GetInteger(LastLevelKey) : LevelDataManager.FirstLevelID;
        set => Store.Set(LastLevelKey, value);
    }

    /// <summary>Somebody has decided about shadows: the player, or the game by what the machine can do.</summary>
    public static bool IsUseShadowsSet => Store.Has(ShadowsKey);

    public static bool UseGhosts { get => Read("useKummitus", true); set => Write("useKummitus", value); }

    public static bool HasSetName { get => Read("hasSetName"); set => Write("hasSetName", value); }

    public static bool HasAddedFriends { get => Read("hasAddedFriends"); set => Write("hasAddedFriends", value); }

    public static bool NotificationsEnabled { get => Read("NotificationsEnabled", true); set => Write("NotificationsEnabled", value); }

    /// <summary>Others can see the player's profile.</summary>
    public static bool HasSetProfile { get => Read("HasSetProfile"); set => Write("HasSetProfile", value); }

    /// <summary>The player was led to the upgrades once, whether he has followed or not.</summary>
    public static bool WasLedToUpgrades { get => Read("WasLedToUpgrades"); set => Write("WasLedToUpgrades", value); }

    public static bool HasHighlightedChallengeButton
    {
        get => Read("HasHighlightedChallengeButton");
        set => Write("HasHighlightedChallengeButton", value);
    }

    /// <summary>For developers.</summary>
    public static bool ShowFPS { get => Read("ShowFPS"); set => Write("ShowFPS", value); }

    /// <summary>For developers.</summary>
    public static bool ShowErrorsOnScreen { get => Read("ShowErrorsOnScreen"); set => Write("ShowErrorsOnScreen", value); }

    public static bool IsHapticsEnabled { get => Read("IsHapticsEnabled", true); set => Write("IsHapticsEnabled", value); }

    /// <summary>It was looked up whether the player already has the second round.</summary>
    public static bool HasRunSecondRoundMigrationTest
    {
        get => Read("HasRunSecondRoundMigration");
        set => Write("HasRunSecondRoundMigration", value);
    }

    public static bool HasSecondRoundAccess { get => Read("HasSecondRoundAccess"); set => Write("HasSecondRoundAccess", value); }

    public static bool HasSeenChallengesUnlockedPopUp
    {
        get => Read("HasSeenChallengesUnlockedPopUp");
        set => Write("HasSeenChallengesUnlockedPopUp", value);
    }

    /// <summary>The number of a <see cref="Bike"/>.</summary>
    public static int CurrentBike { get => Store.GetInteger("currentBike", (int)Bike.Motocross); set => Store.Set("currentBike", value); }

    /// <summary>Whoever has not chosen a name gets one, and keeps it.</summary>
    public static string PlayerName
    {
        get
        {
            string name = Store.GetText(NameKey);
            if (HasSetName || name.Length > 0) return name;
            name = GetDefaultPlayerName();
            Store.Set(NameKey, name);
            return name;
        }
        set
        {
            Store.Set(NameKey, value);
            LocalProfileProvider.ReportName(value);
        }
    }

    /// <summary>How often the player was reminded of a mail address.</summary>
    public static int EmailReminders { get => Store.GetInteger("emailReminders"); set => Store.Set("emailReminders", value); }

    /// <summary>The names of the replays that are kept here. Null if the list is damaged.</summary>
    /// <exception cref="FormatException">What is stored is no packed text.</exception>
    /// <exception cref="InvalidDataException">What it packs is damaged.</exception>
    public static List<string>? ReplayBankFiles
    {
        get => StringCompression.Decompress<List<string>>(Store.GetText(ReplayFilesKey), []);
        set => Store.Set(ReplayFilesKey, StringCompression.Compress(value));
    }

    /// <summary>Where the next replay goes.</summary>
    public static int ReplayBankSaveIndex { get => Store.GetInteger("cijcaoiwjc"); set => Store.Set("cijcaoiwjc", value); }

    private static Preferences Store => GameWorld.Current.Preferences;

    /// <summary>The level of a pack that was opened last; -1 before the first.</summary>
    public static int GetLastPackLevelOpened(LevelPackManager.LevelPack pack) => Store.GetInteger(GetPackKey(pack), -1);

    public static void SetLastPackLevelOpened(LevelPackManager.LevelPack pack, int id) => Store.Set(GetPackKey(pack), id);

    /// <summary>The content of a pack has been found on this device.</summary>
    public static bool IsLevelPackDownloaded(string packKey) => Read(GetDownloadKey(packKey));

    public static void OnLevelPackChecked(string packKey) => Write(GetDownloadKey(packKey), true);

    /// <summary>Lets the game decide anew whether the machine can draw shadows.</summary>
    public static void ResetShadowDetection() => Store.Delete(ShadowsKey);

    /// <summary>A name for somebody who has none.</summary>
    public static string GetDefaultPlayerName() => $"Player{RandomSource.Shared.Whole(999, 10000)}";

    private static string GetPackKey(LevelPackManager.LevelPack pack) => $"lastPackLevel_{(int)pack}";

    private static string GetDownloadKey(string packKey) => "levelPackDownloaded_" + packKey;

    /// <summary>Only 1 is true, whatever else may stand there.</summary>
    private static bool Read(string key, bool absent = false) => Store.GetInteger(key, absent ? 1 : 0) == 1;

    private static void Write(string key, bool value) => Store.Set(key, value ? 1 : 0);
}
