using Korvalo.Common.Drives;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using static Korvalo.Game.Screens.Versus.PVPUI;

namespace Korvalo.Game.Screens.Versus;

/// <summary>What is special about the screen with both riders in one way to race. A new one is made each time the screen is opened.</summary>
internal abstract class PVPUIHandlerBase(PVPUI pvpUI)
{
    /// <summary>What stands between the names.</summary>
    public abstract string Title { get; }

    /// <summary>The player may turn round. Whoever has met his opponent has to race, or the better ones would be sent away.</summary>
    public virtual bool HasWayBack => IsWaiting;

    /// <summary>The opponent is still being sought.</summary>
    public virtual bool IsWaiting => IsGreeting && Data is null;

    /// <summary>What the race has brought or cost; none where nothing is counted.</summary>
    public virtual int? TrophyChange => null;

    protected PVPUI Screen { get; } = pvpUI;

    protected TrackData? Data => Screen.data;

    protected bool IsGreeting => Screen.CurrentState == PVPUIState.Greeting;

    /// <summary>Where the player goes on to after the race.</summary>
    protected abstract MainMenuState Home { get; }

    /// <summary>Where a player goes who turns round before it.</summary>
    protected virtual MainMenuState WayBack => Home;

    /// <summary>The screen has been opened.</summary>
    public virtual void Activate()
    {
    }

    public virtual void WaitForOtherPlayer()
    {
    }

    public virtual void OnOtherPlayerReady()
    {
    }

    public virtual void OnStartPressed()
    {
        if (!IsGreeting) Leave();
        else if (Data is { } drive) LoadLevel(drive);
    }

    public virtual void OnBackPressed()
    {
        if (HasWayBack) GoTo(WayBack);
    }

    protected virtual void Leave()
    {
        GoHome();
        MainMenuUI.Instance?.HandlePopUpsAfterLevel();
        AdManager.TryToShowInterstitial(Screen.gameType, isRestart: false);
    }

    protected abstract void SetMode(LevelController run, TrackData drive);

    /// <summary>Off to the race. Whoever leaves the level without a result comes back to where the race was begun.</summary>
    protected void LoadLevel(TrackData drive) => MainMenuUI.StartLevel(drive.LevelId, () =>
    {
        if (LevelController.Instance is not { } run) return;
        MainMenuUI.Instance?.openThisUponEnteringMenu = Home;
        SetMode(run, drive);
        TrackDataManager.Instance?.SetOpponentData(drive);
        OnLevelLoading(drive);
    });

    protected virtual void OnLevelLoading(TrackData drive)
    {
    }

    protected void GoHome() => GoTo(Home);

    private static void GoTo(MainMenuState state)
    {
        if (MainMenuUI.Instance is { } menu) menu.SetMainMenuState(menu.HasScreen(state) ? state : MainMenuState.CustomizeBike);
    }
}
