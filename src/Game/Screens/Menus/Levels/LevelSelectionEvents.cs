using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>What the lists of levels in the menu listen to.</summary>
public static class LevelSelectionEvents
{
    /// <summary>A level has got more stars, or the one after it has opened. Tells its id, and whether these are its first stars.</summary>
    public static event Action<int, bool>? LevelCompleted;

    /// <summary>The player has chosen another level.</summary>
    public static event Action<LevelData>? AnyButtonClicked;

    public static void RaiseLevelCompleted(int levelId, bool isFirstTime) => Callbacks.Raise(LevelCompleted, levelId, isFirstTime);

    public static void RaiseAnyButtonClicked(LevelData level) => Callbacks.Raise(AnyButtonClicked, level);
}
