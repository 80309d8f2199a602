using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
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
    /// Takes up where the player is now, or begins anew behind the last level that there is. Without levels there is nothing to play.
    /// </summary>
    private void OnEnabled()
    {
        if (MainMenuUI.Instance is not { } menu) return;
        _level = PlayerPrefsHelper.LastLevelOpened;
        if (!World!.Scenes.Has($"{_level}")) _level = LevelDataManager.Instance?.GetFirstLevelID() ?? _level;
        bool exists = LevelDataManager.Instance is { } levels && levels.DoesLevelExist(_level);
        menu.SetContinueButtonCallback(exists ? Ride : null);
        menu.ContinueButton.Caption = exists ? $"{LevelDataManager.Instance!.GetLevelCode(_level)} - {LevelDataManager.Instance.GetLevelName(_level)}" : " ";
    }

    private void OnDisabled() => MainMenuUI.Instance?.ContinueButton.Caption = "";

    private void Ride()
    {
        SceneController.Instance?.LoadLevel(_level, static () =>
        {
            MainMenuUI.Instance?.SetMainMenuState(MainMenuState.Null);
            InGameUIController.Instance?.OnStartLevel();
        });
        LevelController.Instance?.SetLevelID(_level);
    }
}
