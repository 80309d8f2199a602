using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Versus;

/// <summary>Both riders of a race in the menu, before it and after it: for friends, the league and tournaments.</summary>
public sealed partial class PVPUI : Singleton<PVPUI>
{
    /// <summary>Seconds before a won round of a tournament goes on by itself.</summary>
    public float autoContinueTime = 15f;

    private VersusPage? _page;
    private PVPUIHandlerBase? _handler;
    private bool _isOtherPlayerReady;

    /// <summary>The opponent's drive; none while it is being fetched.</summary>
    public TrackData? data { get; private set; }

    /// <summary>What is being raced for.</summary>
    public GameType gameType { get; private set; }

    /// <summary>What is shown: both before the race, or how it went.</summary>
    public PVPUIState CurrentState { get; private set; }

    /// <summary>Seconds, or -1 while nothing goes on by itself.</summary>
    public float autoContinueTimeLeft { get; private set; } = -1f;

    private bool IsGreeting => CurrentState == PVPUIState.Greeting;

    /// <summary>Opens the screen for a race that can begin, or could as soon as there is an opponent: <see cref="SetData"/> brings him.</summary>
    public void Greet(TrackData? drive, GameType type)
    {
        SetState(PVPUIState.Greeting);
        SetData(drive, type);
        MainMenuUI.Instance?.SetMainMenuToPVPState();
    }

    /// <summary>Names the opponent. An open screen shows him at once.</summary>
    /// <param name="drive">None while it is being fetched.</param>
    public void SetData(TrackData? drive, GameType type)
    {
        D.Log($"Set Data: {drive}, GameType: {type}");
        bool isOther = type != gameType;
        (data, gameType) = (drive, type);
        if (_page is null) return;
        if (isOther) Begin();
        else if (IsGreeting) Refresh();
    }

    public TrackData? GetData() => data;

    public void ClearData() => data = null;

    /// <summary>Said before the screen is opened.</summary>
    public void SetState(PVPUIState state) => CurrentState = state;

    /// <summary>The opponent of this round is not there yet.</summary>
    public void WaitForOtherPlayer() => _handler?.WaitForOtherPlayer();

    /// <summary>The opponent of this round is there. A player who has pressed Play already starts at once.</summary>
    public void OtherPlayerReady()
    {
        _isOtherPlayerReady = true;
        _handler?.OnOtherPlayerReady();
    }

    /// <summary>The opponent was there before the screen was open.</summary>
    public bool IsPendingOtherPlayerReady() => _isOtherPlayerReady;

    public void ClearPendingOtherPlayerReady() => _isOtherPlayerReady = false;

    /// <summary>As if the player had pressed Play or Continue.</summary>
    public void OnStartGamePressed()
    {
        DisableAutoContinueTime();
        if ((_handler ?? MakeHandler()) is { } handler) handler.OnStartPressed();
        else if (_page is not null) MainMenuUI.Instance?.OpenBikeCustomization();
    }

    /// <summary>As if the player had pressed Back.</summary>
    public void OnBackPressed() => _handler?.OnBackPressed();

    public void EnableAndResetAutoContinueTime() => autoContinueTimeLeft = autoContinueTime;

    public void DisableAutoContinueTime()
    {
        autoContinueTimeLeft = -1f;
        _page?.ShowAutoContinue(-1f);
    }

    /// <summary>Counts up what the race has brought, beside the player's time, until <see cref="HideTrophyCeremony"/>.</summary>
    /// <param name="delta">Fewer than none for a loss.</param>
    public void ShowTrophyCeremony(int delta) => _page?.TrophyCeremony.AnimateTrophyChange(delta);

    public void HideTrophyCeremony() => _page?.TrophyCeremony.Hide();

    internal void Open(VersusPage page)
    {
        _page = page;
        OpenStage(page);
        Begin();
    }

    internal void Close()
    {
        if (_page is { } page) CloseStage(page);
        _page = null;
        _handler = null;
        autoContinueTimeLeft = -1f;
        StopOpponentTime();
    }

    /// <summary>Shows who races against whom.</summary>
    internal void Refresh()
    {
        if (_page is not { } page || _handler is not { } handler) return;
        page.Title = handler.Title;
        MainMenuUI.Instance?.SetBackButtonCallback(handler.HasWayBack ? OnBackPressed : null);
        page.HasWayBack = handler.HasWayBack;
        page.ShowWaiting(handler.IsWaiting);
        SetNamesAndFlags(page);
        SpawnBikes();
        SetCharacterAnim();
    }

    protected override void OnFrame()
    {
        if (autoContinueTimeLeft <= 0f) return;
        autoContinueTimeLeft -= World.Clock.UnscaledFrameTime;
        if (autoContinueTimeLeft <= 0f) OnStartGamePressed();
        else _page?.ShowAutoContinue(autoContinueTimeLeft);
    }

    /// <summary>A race of another kind, or the same screen once more.</summary>
    private void Begin()
    {
        if (_page is not { } page) return;
        _handler = MakeHandler();
        DisableAutoContinueTime();
        HideTrophyCeremony();
        ArrangeStage();
        Refresh();
        _handler?.Activate();
        if (IsGreeting) page.ShowGreeting();
        else page.ShowResult(CurrentState == PVPUIState.Won);
        ShowTimes(page);
        if (_handler?.TrophyChange is { } change and not 0) ShowTrophyCeremony(change);
    }

    private PVPUIHandlerBase? MakeHandler() => gameType switch
    {
        GameType.Null or GameType.SinglePlayer => null,
        GameType.FriendlyChallenge => new PVPUIFriendlyChallenge(this),
        GameType.League => new PVPUILeague(this),
        GameType.Tournament => new PVPUITournament(this),
        _ => throw new NotImplementedException($"[PVPUI] No valid handler for game type {gameType}?"),
    };

    public enum PVPUIState
    {
        Greeting = 0,
        Won = 1,
        Lost = 2,
    }
}
