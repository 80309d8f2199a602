using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Screens.Menus;

/// <summary>What the lists of levels in the menu listen to.</summary>
public static partial class LevelSelectionEvents
{
    /// <summary>A level has got more stars, or the one after it has opened. Tells its id, and whether these are its first stars.</summary>
    public static event Action<int, bool>? LevelCompleted;

    public static void RaiseLevelCompleted(int levelId, bool isFirstTime) => Callbacks.Raise(LevelCompleted, levelId, isFirstTime);
}
