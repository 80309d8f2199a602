using Korvalo.Common.Drives;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Versus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>
/// The tournament that the player is in. Each race is booked at its end, so that whoever leaves the game is out, and finds the prize for the
/// rounds won when he comes back.
/// </summary>
public sealed partial class TournamentScreenUI : Singleton<TournamentScreenUI>
{
    private const string WinAchievement = "achievement_king_of_the_hill";

    /// <summary>Seconds before the first riders of a later round are there, who only come over from the one before.</summary>
    private const float SoonestArrival = 0.02f;

    /// <summary>Seconds from a won race to the next one. Whoever takes his time meets riders who are there before him.</summary>
    private const float RoundPause = 60f;

    /// <summary>Seconds that are added for riders who are still on their way, and for players who are held up.</summary>
    private const float Respite = 5f;

    private TournamentRun? _run;
    private bool _isShown;

    /// <summary>Somebody has come or gone, or the player can do something else than before.</summary>
    internal event Action? Changed;

    /// <summary>Rounds that the player has won.</summary>
    public int CurrentRoundIndex => _run?.Round ?? Unpaid?.RoundsWon ?? 0;

    /// <summary>0 for the daily tournament, 1 for the second one.</summary>
    public int CurrentTournamentIndex => _run?.Tournament ?? Unpaid?.Tournament ?? 0;

    public TournamentState CurrentTournamentState =>
        _run is { IsOver: false } ? TournamentState.OnGoing : Unpaid is not null ? TournamentState.Ended : TournamentState.NotStarted;

    /// <summary>That of the last race. Once that is won, <see cref="CurrentRoundIndex"/> is the next one.</summary>
    internal int RacedRound { get; private set; }

    /// <summary>None where the game was left in the middle of it.</summary>
    internal TournamentBracket? Bracket => _run?.Bracket;

    /// <summary>The player can go on: to the next race, or to the prize.</summary>
    internal bool CanContinue => _run is { IsReady: true } || CurrentTournamentState == TournamentState.Ended;

    private static TournamentResult? Unpaid => LocalDataManager.Instance?.UnpaidTournament;

    /// <summary>Takes part in one of the day's tournaments. Whoever is in one goes on there, and whoever has a prize to fetch does that first.</summary>
    public void StartNewTournament(int tournament)
    {
        if (CurrentTournamentState != TournamentState.NotStarted) return;
        _run = new TournamentRun(tournament, LocalProfileProvider.GetSimple());
        Fetch(_run);
    }

    /// <summary>The player has finished a race. Whatever happens from here on, its result stands.</summary>
    public void OnRaceFinished(bool isWon)
    {
        if (_run is not { IsOver: false, IsRoundWon: null } run) return;
        run.IsRoundWon = isWon;
        RacedRound = run.Round;
        Book(run, run.Round + (isWon ? 1 : 0));
        if (isWon && run.Round == TournamentBracket.Rounds - 1) AchievementManager.AchievementProgressed(WinAchievement);
    }

    /// <summary>The player has been told of a won race, and the next round comes. Said twice, it counts once.</summary>
    public void OnTournamentGameWon()
    {
        if (_run is not { IsOver: false, IsRoundWon: true } run) return;
        run.IsRoundWon = null;
        run.Round++;
        if (run.Round == TournamentBracket.Rounds) End(run, isWon: true);
        else MainMenuUI.Instance?.SetTimeLeftTillNextRoundTo(RoundPause, activate: true);
    }

    /// <summary>After the last round it is a moment for whatever has waited. Between the others there is none.</summary>
    public void SetTimeToNextRound()
    {
        if (CurrentRoundIndex < TournamentBracket.Rounds) return;
        MainMenuUI.Instance?.HandlePopUpsAfterLevel();
        AdManager.TryToShowInterstitial(GameType.Tournament, isRestart: false);
    }

    /// <summary>The player is out of the tournament. Said twice, it counts once.</summary>
    /// <param name="showAdvert">It is a moment for one.</param>
    public void OnTournamentLost(bool showAdvert)
    {
        if (_run is not { IsOver: false } run) return;
        Book(run, run.Round);
        End(run, isWon: false);
        if (showAdvert) AdManager.TryToShowInterstitial(GameType.Tournament, isRestart: false);
    }

    /// <summary>The next round begins, whether the player has pressed the button or not.</summary>
    public void ForceStartTournamentOnTimeRanOut()
    {
        if (_run is not { IsOver: false, IsComplete: true } run)
        {
            OnQuitTournamentAgreed();
        }
        else if (run.IsReady && IsPlayerFree())
        {
            PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: false);
            OnContinuePressed();
            PVPUI.Instance?.OnStartGamePressed();
        }
        else
        {
            MainMenuUI.Instance?.SetTimeLeftTillNextRoundTo(Respite, activate: true);
        }
    }

    internal void OnContinuePressed()
    {
        if (CurrentTournamentState == TournamentState.Ended) SetEndOfTournament();
        if (_run is not { IsReady: true } run || PVPUI.Instance is not { } versus) return;

        // The last time may have led to a level that couldn't be loaded.
        versus.OtherPlayerReady();
        versus.Greet(run.Opponent, GameType.Tournament);
    }

    internal void OnQuitTournamentPressed()
    {
        if (CurrentTournamentState == TournamentState.Ended) SetEndOfTournament();
        else new Confirmable.Builder().SetTitleAndDescr("Quit Tournament?", "Do you want to quit the tournament?").SetRightCallback(OnQuitTournamentAgreed).SetDangerous().BuildAndOpen();
    }

    /// <summary>The player looks at the bracket: what has come meanwhile goes on now.</summary>
    internal void OnShown()
    {
        _isShown = true;

        // Who comes here knows of the race before.
        if (_run is { IsRoundWon: false }) OnTournamentLost(showAdvert: false);
        OnTournamentGameWon();
        PVPUI.Instance?.SetState(PVPUI.PVPUIState.Greeting);
        if (CurrentTournamentState == TournamentState.Ended) SetEndOfTournament();
        else GoOn();
    }

    internal void OnHidden() => _isShown = false;

    /// <summary>Nobody is called away from a chest, an advert or another race.</summary>
    private static bool IsPlayerFree() => !AdManager.IsTryingToShowInterstitialAd && MainMenuUI.Instance?.GetCurrentState() switch
    {
        MainMenuState.Tournament => true,
        MainMenuState.PvpScreen => PVPUI.Instance?.gameType == GameType.Tournament,
        _ => false,
    };

    private static void Book(TournamentRun run, int roundsWon) =>
        LocalDataManager.Instance?.UnpaidTournament = new TournamentResult { Tournament = run.Tournament, RoundsWon = roundsWon };

    private void End(TournamentRun run, bool isWon)
    {
        run.IsOver = true;
        run.Bracket.End(Math.Min(run.Round, TournamentBracket.Rounds - 1), isWon);
        MainMenuUI.Instance?.SetTimeLeftTillNextRoundTo(0f, activate: false);
        Callbacks.Raise(Changed, this);
    }

    /// <summary>
    /// Asks for all that the tournament needs, as far as it isn't there yet. The opponents of later rounds are among it: they have their places in
    /// the bracket, and no round can fail for want of a network.
    /// </summary>
    private void Fetch(TournamentRun run)
    {
        if (TournamentManager.Instance is not { } tournaments) return;
        int[] missing = [.. Enumerable.Range(0, TournamentBracket.Rounds).Where(round => run.Drives[round] is null)];
        run.AnswersAwaited = missing.Length + (run.Profiles is null ? 1 : 0);
        foreach (int round in missing)
        {
            tournaments.GetTournamentDrive(run.Tournament, round, drive => Answer(() => run.Drives[round] = drive), () => Answer(null));
        }

        if (run.Profiles is null) tournaments.GetProfiles(profiles => Answer(() => run.Profiles = profiles), () => Answer(null));

        void Answer(Action? take)
        {
            take?.Invoke();
            if (--run.AnswersAwaited == 0) GoOn();
        }
    }

    /// <summary>Calls the riders of the next round, as soon as the player looks and it is known who they are.</summary>
    private void GoOn()
    {
        if (!_isShown || _run is not { IsOver: false, AnswersAwaited: 0 } run || run.CalledRound == run.Round) return;
        if (run.IsComplete) CallPlayers(run, run.Drives!, run.Profiles);
        else AskToRetry(run);
    }

    private void AskToRetry(TournamentRun run) => new Confirmable.Builder()
        .SetTitleAndDescr("Failed to connect", "Failed to join the tournament, would you like to retry")
        .SetRightButton(new Confirmable.ButtonArgs("Retry"))
        .SetRightCallback(() => Fetch(run))
        .SetLeftButton(new Confirmable.ButtonArgs("Quit"))
        .SetLeftCallback(OnQuitTournamentAgreed)
        .SetCloseCallback(OnQuitTournamentAgreed)
        .BuildAndOpen();

    private void CallPlayers(TournamentRun run, TrackData[] drives, Common.Players.PlayerProfileSimple[] others)
    {
        int round = run.CalledRound = run.Round;
        if (round == 0) run.Bracket.Seat(drives, others, RandomSource.Shared);
        run.Bracket.Await(round);
        run.PlayersAwaited = run.Bracket.Seats[round].Count;
        PVPUI.Instance?.ClearPendingOtherPlayerReady();
        PVPUI.Instance?.WaitForOtherPlayer();
        Join(run, 0);
        for (int place = 1; place < run.Bracket.Seats[round].Count; place++)
        {
            int coming = place;
            World.Tweens.Call(GetDelay(round), () => Join(run, coming)).InRealTime();
        }
    }

    /// <summary>Seconds until a rider is there. The less time is left until a later round, the more of them wait for it already.</summary>
    private static float GetDelay(int round)
    {
        float left = MainMenuUI.Instance?.GetTimeLeftTillNextRound() ?? -1f;
        bool isThere = round > 0 && (left - 40f) / -25f + 1f > RandomSource.Shared.Fraction();
        return isThere ? SoonestArrival : RandomSource.Shared.Between(0.05f, 1.5f);
    }

    private void Join(TournamentRun run, int place)
    {
        if (run.IsOver) return;
        run.Bracket.Join(run.CalledRound, place);

        // Who has gone elsewhere meanwhile may be about to race somebody else there.
        if (--run.PlayersAwaited == 0 && _isShown)
        {
            PVPUI.Instance?.SetData(run.Opponent, GameType.Tournament);
            PVPUI.Instance?.OtherPlayerReady();
        }

        Callbacks.Raise(Changed, this);
    }

    public enum TournamentState
    {
        NotStarted = 0,
        OnGoing = 1,

        /// <summary>The player is out or has won, and still has to fetch the prize.</summary>
        Ended = 2,
    }
}
