using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Online;

/// <summary>Chooses where the player races next, and lets nobody race against a namesake.</summary>
public static class Opponents
{
    private const int RecentLevels = 5;
    private const int MostDraws = 500;

    /// <summary>One of the levels that have drives, and not one of the last few.</summary>
    /// <param name="recentKey">Where the preferences hold those.</param>
    /// <param name="isTooHard">Avoided as long as there is a choice.</param>
    public static int ChooseLevel(IReadOnlyDictionary<int, int> counts, string recentKey, Func<int, bool>? isTooHard = null)
    {
        int[] levels = [.. counts.Keys], recent = ReadRecent(recentKey);
        int level = levels[Random.Shared.Next(levels.Length)];
        for (int i = 0; i < MostDraws && levels.Length > RecentLevels && (recent.Contains(level) || isTooHard?.Invoke(level) == true); i++)
        {
            level = levels[Random.Shared.Next(levels.Length)];
        }

        GameWorld.Current.Preferences.Set(recentKey, JsonHelpers.Serialize((int[])[level, .. recent.Take(RecentLevels - 1)]));
        return level;
    }

    /// <summary>The one that was chosen last; -1 before the first.</summary>
    public static int GetLastLevel(string recentKey) => ReadRecent(recentKey) is [var last, ..] ? last : -1;

    /// <summary>Who races against a drive of his own gets another name to race against.</summary>
    public static TrackData Introduce(TrackData drive)
    {
        if (drive.Profile?.Name == PlayerPrefsHelper.PlayerName || drive.Profile is null) drive.Profile = MakeUp();
        return drive;
    }

    /// <summary>Somebody who is nobody in particular.</summary>
    public static PlayerProfileSimple MakeUp() => new()
    {
        Name = PlayerPrefsHelper.GetDefaultPlayerName(),
        Flag = GameData.Instance?.DEBUG_EDITOR_ONLY_GetRandomFlag() ?? "",
        IsMale = Helpers.RandomBool,
        Items = ItemDataManager.Instance?.DEBUG_GetRandomCharacter(),
    };

    /// <summary>Names that other players see may hold plain letters and digits only.</summary>
    public static bool CheckPlayerName(PlayerProfileSimple? profile) => (profile?.Name ?? "").All(char.IsAsciiLetterOrDigit);

    private static int[] ReadRecent(string key) =>
        GameWorld.Current.Preferences.GetText(key) is { Length: > 0 } json ? JsonHelpers.DeserializeObject<int[]>(json) ?? [] : [];
}
