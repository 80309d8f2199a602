using Korvalo.Game.Data.Items;
using Korvalo.Common.Players;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;

namespace Korvalo.Game.Data.Players;

/// <summary>What others see of the player, and who wants to know when it changes.</summary>
public static class LocalProfileProvider
{
    public static event Action<string>? NameChanged;

    public static event Action<int>? LevelChanged;

    /// <summary>Who the player is in races. It stays as it is when the player changes clothes.</summary>
    public static PlayerProfileSimple GetSimple() => new()
    {
        Name = PlayerPrefsHelper.PlayerName,
        Flag = PlayfabManager.CountryCode,
        IsMale = LocalDataManager.Instance is not { SelectedBodyType: not 0 },
        Items = ItemDataManager.Instance is { } items ? [.. items.PlayerWornItems] : null,
    };

    internal static void ReportName(string name) => Callbacks.Raise(NameChanged, name);

    internal static void ReportLevel(int level) => Callbacks.Raise(LevelChanged, level);
}
