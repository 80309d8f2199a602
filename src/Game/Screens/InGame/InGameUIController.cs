using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Developers;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The pages that lie over a level, one at a time.</summary>
public partial class InGameUIController : Singleton<InGameUIController>
{
    private readonly List<InGameUI_Base> _pages = [];
    private readonly Dictionary<Type, InGameUI_Base> _pageMap = [];
    private InGameUI_Base? _currentPage;
    private long _switchFrame = -1;

    /// <summary>They stand over more than one page.</summary>
    internal RideGoals Goals { get; } = new();

    /// <summary>One press of a key may stand for two actions. What a page was opened by doesn't act on it as well.</summary>
    internal bool HasJustSwitched => _switchFrame == World.Clock.FrameCount;

    /// <summary>Keys reach no further than fingers: not below a popup, nor below an advert.</summary>
    internal static bool IsBelowPopup => PopupController.Instance?.IsAnyOpen() == true || InputManager.Instance is { IsAway: true };

    /// <summary>The page of a kind.</summary>
    public T? GetUI<T>()
        where T : InGameUI_Base
    {
        if (_pageMap.TryGetValue(typeof(T), out InGameUI_Base? page)) return (T)page;
        D.LogError($"Page {typeof(T).Name} not found in pageMap", this);
        return null;
    }

    /// <summary>Shows one page in place of all others. Controls drive only while the display of the ride is shown.</summary>
    public void Switch<T>()
        where T : InGameUI_Base
    {
        if (GetUI<T>() is not { } page) return;
        InputManager.Instance?.SwitchInputMap(page is InGameUI_On ? InputManager.InputMapType.Core : InputManager.InputMapType.UI);
        _switchFrame = World.Clock.FrameCount;
        _currentPage?.Exit();
        _currentPage = page;
        Goals.ShowWith(page);
        ContextBasedCheatMenu.Instance?.OnViewClosed();
        page.Enter();
    }

    public void HideAll()
    {
        HideAllNavigationButtons();
        Goals.ShowWith(null);
        foreach (InGameUI_Base page in _pages) page.Exit();
    }

    /// <summary>Shows the display of a ride that begins, or is watched.</summary>
    public void OnStartLevel()
    {
        if (LevelController.Instance is { IsReplay: true })
        {
            Switch<InGameUI_Replay>();
            return;
        }

        GetUI<InGameUI_On>()?.ResetTricksNotifs();
        Switch<InGameUI_On>();
    }

    /// <param name="resetTricksUI">Tricks that are still being shown go.</param>
    public void OnResumeButtonClicked(bool resetTricksUI)
    {
        if (resetTricksUI) GetUI<InGameUI_On>()?.ResetTricksNotifs();
        Switch<InGameUI_On>();
    }

    /// <summary>Brings the player back to the last checkpoint, if there is one.</summary>
    public void OnCheckpointButtonClicked()
    {
        LevelController.Instance?.SetCheckpointButtonClicked();
        OnResumeButtonClicked(resetTricksUI: true);
    }

    public void OnRestartButtonClicked()
    {
        if (LevelController.Instance is { } run)
        {
            bool isRace = run.IsVersusLevel;
            run.IsRestart = true;
            if (run.DEBUG_TESTAUSTILA) run.SetRestartClicked();
            else ILevels.Current?.RestartGame();

            bool isChallenge = LevelChallengeController.SelectedChallengeIndex != -1;
            if (!isRace) AdManager.TryToShowInterstitial(isChallenge ? GameType.Challenges : GameType.SinglePlayer, isRestart: true);
        }

        OnStartLevel();
    }

    /// <summary>Whoever has come through the last finish is celebrated for as long as its page is open.</summary>
    internal static void Celebrate(bool isOn)
    {
        if (isOn) ILevels.Current?.LoadEndCelebrationScene();
        else ILevels.Current?.UnLoadEndCelebrationScene();
    }

    public void OnSkipLevelClicked() => SkipLevelAdHandler.OnSkipLevelClicked();

    /// <summary>Races can't be begun anew, but for those without a checkpoint at the start, before the first one.</summary>
    public void OnQuickRestartInput()
    {
        bool isForGood = LevelController.Instance is { IsVersusLevel: true } and not { Mode.HasCheckpointAtStart: false, IsCheckpointReached: false, IsGoalReached: false };
        if (!IsBelowPopup && !isForGood) OnRestartButtonClicked();
    }

    public void OnQuickCheckpointInput()
    {
        if (!IsBelowPopup && LevelController.Instance is { IsCheckpointReached: true, IsGoalReached: false }) OnCheckpointButtonClicked();
        else OnQuickRestartInput();
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        IRidePages.Current = this;
        AddCorners();
        AddGoals();
        Object.CollectInChildren(_pages, includeInactive: true);
        foreach (InGameUI_Base page in _pages)
        {
            _pageMap.Add(page.GetType(), page);
            page.Init(this);
        }
    }

    protected override void OnStart()
    {
        GetUI<InGameUI_On>()?.CHEAT_SetFPSCounter(DeveloperTools.AreThere && PlayerPrefsHelper.ShowFPS);
        if (LevelController.Instance is { GameState: not GameState.Null }) OnStartLevel();
        else HideAll();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        World.Tweens.Cancel(_appearId);
        if (IRidePages.Current == this) IRidePages.Current = null;
    }

    private void AddGoals()
    {
        Object.Children.Add(new Canvas("goals") { SortingOrder = 1, Children = { new LayoutBox { Children = { new PageRoom { Children = { Goals } } } } } });
        Goals.ShowWith(null);
        Goals.Challenges.InitEvents();
    }
}
