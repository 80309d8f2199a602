using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The game's name over the player's bike, and one press to the level that the player was at.</summary>
internal sealed class StartScreen : UIElement
{
    private LevelData? _level;

    public StartScreen()
        : base("start")
    {
        Place = Place.Fill();
        Children.Add(new IconImage("Logo", 250f) { Place = Place.TopLeft(50f, 176f, 1130f, 250f) });
    }

    protected override void OnEnabled()
    {
        if (MainMenuUI.Instance is not { } menu) return;
        _level = FindLevel();
        menu.SetContinueButtonCallback(_level is null ? null : Ride);
        menu.ContinueButton.Caption = _level?.GetTitle() ?? "There is no level to ride";
    }

    protected override void OnDisabled() => MainMenuUI.Instance?.ContinueButton.Caption = "";

    /// <summary>
    /// The level that the player comes to next; if it can't be played, the furthest one that is open, or the first of all.
    /// </summary>
    private static LevelData? FindLevel()
    {
        if (LevelDataManager.Instance is not { } levels) return null;
        ReadOnlySpan<int> wishes =
            [PlayerPrefsHelper.LastLevelOpened, levels.GetIndexFromOrderNumber(levels.GetHighestOpenLevelNumber()), levels.GetFirstLevelID()];
        foreach (int level in wishes)
        {
            if (levels.DoesLevelExist(level) && !levels.IsLevelLocked(level)) return levels.GetLevelData(level);
        }

        return null;
    }

    private void Ride()
    {
        MainMenuUI.StartLevel(_level!.ID);
        AdManager.TryToShowInterstitial(GameType.SinglePlayer, isRestart: false);
    }
}
