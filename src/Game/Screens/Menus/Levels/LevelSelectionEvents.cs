using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>What the lists of levels in the menu listen to.</summary>
public static class LevelSelectionEvents
{
    /// <summary>Cards of bonus levels come and go while a list scrolls, which a plain event would take memory for.</summary>
    private static readonly List<Action<LevelData>> ButtonListeners = [];

    /// <summary>A level has got more stars, or the one after it has opened. Tells its id, and whether these are its first stars.</summary>
    public static event Action<int, bool>? LevelCompleted;

    /// <summary>The player has chosen another level.</summary>
    public static event Action<LevelData> AnyButtonClicked { add => ButtonListeners.Add(value); remove => ButtonListeners.Remove(value); }

    public static void RaiseLevelCompleted(int levelId, bool isFirstTime) => Callbacks.Raise(LevelCompleted, levelId, isFirstTime);

    public static void RaiseAnyButtonClicked(LevelData level)
    {
        for (int i = ButtonListeners.Count - 1; i >= 0; i--) Callbacks.Raise(ButtonListeners[i], level);
    }
}
