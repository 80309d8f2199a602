using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Flow;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The game's name over the player's bike, and one press to the level that the player was at.</summary>
internal sealed class StartScreen : UIElement
{
    private int _level = -1;

    public StartScreen()
        : base("start")
    {
        Place = Place.Fill();
        Children.Add(new IconImage("Logo", 250f) { Place = Place.TopLeft(50f, 176f, 1130f, 250f) });
        Components.Add(new LifeWatch(OnEnabled, OnDisabled));
    }

    /// <summary>
    /// The level that the player comes to next; if it can't be played, the furthest one that is open, or the first of all.
    /// </summary>
    private static int FindLevel(LevelDataManager levels, SceneController flow)
    {
        ReadOnlySpan<int> wishes =
            [PlayerPrefsHelper.LastLevelOpened, levels.GetIndexFromOrderNumber(levels.GetHighestOpenLevelNumber()), levels.GetFirstLevelID()];
        foreach (int level in wishes)
        {
            if (levels.DoesLevelExist(level) && !levels.IsLevelLocked(level) && flow.HasLevel(level)) return level;
        }

        return -1;
    }

    private void OnEnabled()
    {
        if (MainMenuUI.Instance is not { } menu) return;
        _level = LevelDataManager.Instance is { } levels && SceneController.Instance is { } flow ? FindLevel(levels, flow) : -1;
        menu.SetContinueButtonCallback(_level >= 0 ? Ride : null);
        menu.ContinueButton.Caption = _level >= 0
            ? $"{LevelDataManager.Instance!.GetLevelCode(_level)} - {LevelDataManager.Instance.GetLevelName(_level)}"
            : "There is no level to ride";
    }

    private void OnDisabled() => MainMenuUI.Instance?.ContinueButton.Caption = "";

    private void Ride()
    {
        MainMenuUI.StartLevel(_level);
        AdManager.TryToShowInterstitial(GameType.SinglePlayer, isRestart: false);
    }
}
