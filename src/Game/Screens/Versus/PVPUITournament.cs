/*
 * Runs a tournament round on the screen of both riders. A level loads only once the start is
 * pressed, the opponent's data is there and he is ready. _startPressed and _isOtherReady keep the
 * press and the ready signal, so these may come in either order: OnOtherPlayerReady repeats a
 * press that came first. OnLevelLoading clears both, so that the next round begins afresh.
 */
using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Tournaments;
using Korvalo.Game.Shell;
using static Korvalo.Game.Screens.Versus.PVPUI;

namespace Korvalo.Game.Screens.Versus;

/// <summary>A round of a tournament. It begins when both are there, and one follows the other.</summary>
internal sealed class PVPUITournament(PVPUI pvpUI) : PVPUIHandlerBase(pvpUI)
{
    // A won round counts as soon as it is shown, and then the next one is the present one. Chests may open in between, and lead back here.
    private readonly int _round = (pvpUI.CurrentState == PVPUIState.Greeting ? TournamentScreenUI.Instance?.CurrentRoundIndex : TournamentScreenUI.Instance?.RacedRound) ?? 0;
    private bool _isOtherReady;
    private bool _startPressed;

    /// <summary>
    /// _round counts from zero, so 0 reads as "Round 1/3".
    /// </summary>
    public override string Title => $"Round {_round + 1}/3";

    public override bool HasWayBack => IsGreeting;

    /// <summary>
    /// Unlike in the base, waiting begins with the player's press, not with missing data.
    /// </summary>
    public override bool IsWaiting => IsGreeting && _startPressed;

    protected override MainMenuState Home => MainMenuState.Tournament;

    public override void Activate()
    {
        Screen.DisableAutoContinueTime();
        // Greeting and defeat stop here with the countdown off; only a won round goes on by
        // itself.
        if (Screen.CurrentState != PVPUIState.Won) return;
        TournamentScreenUI.Instance?.OnTournamentGameWon();
        TournamentScreenUI.Instance?.SetTimeToNextRound();
        Screen.EnableAndResetAutoContinueTime();
    }

    public override void WaitForOtherPlayer() => _isOtherReady = false;

    public override void OnOtherPlayerReady()
    {
        _isOtherReady = true;
        if (_startPressed) OnStartPressed();
    }

    public override void OnStartPressed()
    {
        if (!IsGreeting)
        {
            Leave();
        }
        else if (Data is { } drive && (_isOtherReady || Screen.IsPendingOtherPlayerReady()))
        {
            LoadLevel(drive);
        }
        else
        {
            // Kept so that OnOtherPlayerReady can start the race later; the refresh lets the
            // screen take up the changed IsWaiting.
            _startPressed = true;
            Screen.Refresh();
        }
    }

    public override void OnBackPressed()
    {
        // Withdrawn first, or a late ready signal would start the race after the player has turned
        // back.
        _startPressed = false;
        base.OnBackPressed();
    }

    protected override void Leave()
    {
        if (Screen.CurrentState == PVPUIState.Won) AdManager.TryToShowInterstitial(GameType.Tournament, isRestart: false);
        else TournamentScreenUI.Instance?.OnTournamentLost(showAdvert: true);
        GoHome();
        if (Screen.CurrentState == PVPUIState.Lost) MainMenuUI.Instance?.HandlePopUpsAfterLevel();
    }

    protected override void SetMode(LevelController run, TrackData drive) => run.SetTournament(drive);

    protected override void OnLevelLoading(TrackData drive)
    {
        _isOtherReady = _startPressed = false;
        Screen.ClearPendingOtherPlayerReady();
        MainMenuUI.Instance?.SetTimeLeftTillNextRoundTo(0f, activate: false);
        FirebaseAnalytics.SetTournamentLevelStarted(drive.LevelId, _round);
    }
}
