using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The game's name over the player's bike, and one press to the level that the player was at.</summary>
internal sealed class StartScreen : UIElement
{
    private const float LogoHeight = 250f;
    private const float LogoMargin = 50f;

    private readonly IconImage _logo = new("Logo", LogoHeight) { Place = Place.TopLeft(LogoMargin, 176f) };
    private LevelData? _level;

    public StartScreen()
        : base("start")
    {
        Place = Place.Fill();
        Children.Add(_logo);
        SizeChanged += FitLogo;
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

    /// <summary>On a phone held upright it goes from side to side.</summary>
    private void FitLogo()
    {
        float aspect = _logo.Icon!.Aspect;
        float height = MathF.Min(LogoHeight, (Rect.Size.X - 2f * LogoMargin) / aspect);
        _logo.BestSize = new Vector2(height * aspect, height);
    }

    private void Ride()
    {
        MainMenuUI.StartLevel(_level!.ID);
        AdManager.TryToShowInterstitial(GameType.SinglePlayer, isRestart: false);
    }
}
