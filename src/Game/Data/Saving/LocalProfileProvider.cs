using Korvalo.Common.Players;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Online.Accounts;

namespace Korvalo.Game.Data.Saving;

/// <summary>What others see of the player, and who wants to know when it changes.</summary>
public static class LocalProfileProvider
{
    public static event Action<string>? NameChanged;

    public static event Action<int>? LevelChanged;

    /// <summary>The rider's body.</summary>
    public static bool IsMale => LocalDataManager.Instance is not { SelectedBodyType: not (int)CharacterBodyType.Male };

    /// <summary>Who the player is in races. It stays as it is when the player changes clothes.</summary>
    public static PlayerProfileSimple GetSimple() => new()
    {
        Name = PlayerPrefsHelper.PlayerName,
        Flag = PlayfabManager.CountryCode,
        IsMale = IsMale,
        Items = ItemDataManager.Instance is { } items ? [.. items.PlayerWornItems] : null,
    };

    /// <summary>All that friends may see of the player.</summary>
    public static PlayerProfileExtended GetExtended()
    {
        PlayerProfileSimple simple = GetSimple();
        LocalDataManager? save = LocalDataManager.Instance;
        Bike bike = BikeDataManager.Instance?.CurrentBike ?? Bike.Motocross;
        return new PlayerProfileExtended
        {
            Name = simple.Name,
            Flag = simple.Flag,
            IsMale = simple.IsMale,
            Items = simple.Items,
            Bike = (int)bike,
            BikeSkin = ItemDataManager.Instance?.GetWornSkinIdForBike(bike) ?? -1,
            Trophies = save?.Trophies ?? 0,
            Level = save?.PlayerLevel ?? 1,
            CurrentLeagueWins = save?.LeagueSaveData.CurrentWins ?? 0,
            BestLeagueWins = Math.Max(save?.LeagueHistoryData.HighestWins ?? 0, save?.LeagueSaveData.CurrentWins ?? 0),
            LeagueRankHistory = save?.LeagueHistoryData.RanksAchieved,
        };
    }

    /// <summary>Somebody of whom nothing is known.</summary>
    public static PlayerProfileExtended GetDefaultExtended() => new()
    {
        Name = PlayerPrefsHelper.GetDefaultPlayerName(), Flag = PlayfabManager.CountryCode, IsMale = Shell.Helpers.RandomBool, Items = new int[6], Bike = (int)Bike.Motocross, BikeSkin = -1,
    };

    internal static void ReportName(string name) => Callbacks.Raise(NameChanged, name);

    internal static void ReportLevel(int level) => Callbacks.Raise(LevelChanged, level);
}
