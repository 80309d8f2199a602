using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Screens.Menus;

/// <summary>What others see of the player, and who wants to know when it changes.</summary>
public static partial class LocalProfileProvider
{
    public static event Action<string>? NameChanged;

    public static event Action<int>? LevelChanged;

    internal static void ReportName(string name) => Callbacks.Raise(NameChanged, name);

    internal static void ReportLevel(int level) => Callbacks.Raise(LevelChanged, level);
}
