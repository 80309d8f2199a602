using System.Globalization;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Online;

/// <summary>How often the player has won and lost: against each friend, and in the league. The save holds "4:2" for four wins and two losses.</summary>
public static class WinLossRecords
{
    public static (int Wins, int Losses) Get(string? key) => Read(LocalDataManager.Instance?.PvPWinLossData.GetValueOrDefault(key ?? ""));

    public static void Add(string key, bool won)
    {
        if (LocalDataManager.Instance is not { } save) return;
        Dictionary<string, string> records = save.PvPWinLossData;
        (int wins, int losses) = Read(records.GetValueOrDefault(key));
        records[key] = won ? $"{wins + 1}:{losses}" : $"{wins}:{losses + 1}";
        save.PvPWinLossData = records;
    }

    private static (int Wins, int Losses) Read(string? record)
    {
        string[] parts = (record ?? "0:0").Split(':');
        return (Parse(parts[0]), Parse(parts.ElementAtOrDefault(1)));

        static int Parse(string? number) => int.TryParse(number, CultureInfo.InvariantCulture, out int value) ? value : 0;
    }
}
