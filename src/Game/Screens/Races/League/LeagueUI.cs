using Korvalo.Engine.Content;
using Korvalo.Engine.UI;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Races.League;

/// <summary>The season of the league: the ladder with the player on it, how the season goes, and the way to the next match.</summary>
internal sealed partial class LeagueUI : UIElement
{
    /// <summary>Steps to the left of the player's own. On phones held upright there is room for one.</summary>
    private const int StepsBehind = 3;

    /// <summary>Steps that can have been won or lost since the ladder was last seen.</summary>
    private const int MostNews = 3;

    private const float StepDelay = 0.5f;
    private const float DelayAfterOffer = 0.2f;

    /// <summary>From the foot of the screen to the middle of the ladder.</summary>
    private const float LadderMiddle = 460f;

    private const float UprightLadderMiddle = 640f;
    private const float UsualWidth = 1920f;
    private const float WidthShare = 0.13f;

    private readonly LeagueLadder _ladder = new();

    /// <summary>The wins for which the ladder was last drawn; -1 before the first time.</summary>
    private int lastWins = -1;

    private DateTime _season;
    private bool keepRankShownThisSession;
    private int? _stepping;
    private int? _saving;

    public LeagueUI()
        : base("league")
    {
        Place = Place.Fill();
        _ladder.Ready = UpdateContent;
        MakeHeader();
        Children.Add([_ladder, _header]);
        SizeChanged += Arrange;
    }

    private static LeagueController League => LeagueController.Instance!;

    private static int CurrentWins => League.GetLeagueSaveData.CurrentWins;

    private bool IsUpright => Rect.Size.Y > Rect.Size.X;

    public void OnPlayClicked() => LeagueRace.Begin();

    protected override void OnEnabled()
    {
        if (LeagueController.Instance is not { } league) return;
        league.CheckSeason();

        // Progress that comes from another device was celebrated there, and nobody has lost what ended with a season.
        DateTime season = league.GetLeagueSaveData.TimeStarted;
        if (lastWins < 0 || season != _season || Math.Abs(CurrentWins - lastWins) > MostNews) (lastWins, lastRank) = (CurrentWins, league.leagueData.GetDivisionIndex(CurrentWins));
        _season = season;

        // Who has turned back before there was a rival has lost nothing.
        league.CancelSearch();
        LeagueManager.Instance?.Initialize();
        league.MatchCompleted += OnMatchCompleted;
        league.RewardClaimed += _ladder.Refresh;
        MainMenuUI.Instance?.SetContinueButtonCallback(OnPlayClicked);
        if (confettiParticles is null)
        {
            confettiParticles = new ParticleImage(World!.Assets.Load<Template>("effects/reward_confetti.json")) { Place = Place.Top(-60f, 0f, 0f), IsTouchable = false };
            confettiParticles.Stop();
            Children.Add(confettiParticles);
        }

        Arrange();
        if (!_ladder.IsReady) _ladder.Show(league.leagueData, GetScrollTargetIndex());
        _ladder.StandOn(FindStep(lastWins));
        _ladder.ShowDivisions(lastRank);
        UpdateContent();
        SetTimer();
        SetShieldTimer();
        SetLeagueStats();
    }

    protected override void OnDisabled()
    {
        World!.Tweens.Cancel(_stepping);
        World.Tweens.Cancel(_saving);
        World.Tweens.Cancel(_ending);
        StopTimers();
        confettiParticles?.Stop(clears: true);
        _shieldEffect?.Destroy();
        if (LeagueController.Instance is not { } league) return;
        league.MatchCompleted -= OnMatchCompleted;
        league.RewardClaimed -= _ladder.Refresh;
    }

    private void BeginSeason()
    {
        OnDisabled();
        OnEnabled();
    }

    /// <summary>The player's own step stands a few places from the left edge.</summary>
    private int GetScrollTargetIndex() => Math.Max(0, FindStep(CurrentWins) - _ladder.StepsBehind);

    /// <summary>Who has won more than there are steps stands on the last one.</summary>
    private static int FindStep(int wins) => Math.Min(wins, League.leagueData.GetTotalStepsCount() - 1);

    private void OnMatchCompleted()
    {
        UpdateContent();
        SetLeagueStats();
        SetShieldTimer();
    }

    /// <summary>Shows what has changed since the ladder was last seen. A lost step can be won back first.</summary>
    private void UpdateContent()
    {
        if (!_ladder.IsReady) return;
        _shieldEffect?.Destroy();
        _shieldEffect = null;
        int first = GetScrollTargetIndex();
        _ladder.JumpTo(first, first + _ladder.StepsBehind - FindStep(CurrentWins));
        if (CurrentWins == lastWins - 1 && (!keepRankShownThisSession || AdManager.IsAdAvailable(AdManager.AdType.league_keep_rank)))
        {
            keepRankShownThisSession = true;
            OpenShieldOffer(openedAutomatically: true);
            return;
        }

        SetAnimations(StepDelay);
        if (League.GetWasShieldUsed()) _saving = World!.Tweens.Call(StepDelay, ShowShieldEffect).InRealTime().Id;
    }

    private void SetAnimations(float delay)
    {
        World!.Tweens.Cancel(_stepping);
        _stepping = World.Tweens.Call(delay, AnimateStep).InRealTime().Id;
    }

    /// <summary>Takes the rider to where the player is by now.</summary>
    private void AnimateStep()
    {
        int wins = CurrentWins;
        int division = League.leagueData.GetDivisionIndex(wins);
        bool isHigher = wins > lastWins;
        if (wins != lastWins)
        {
            _ladder.Refresh();
            _ladder.RideTo(FindStep(wins));
            _ladder.Play(FindStep(isHigher ? lastWins : wins), isHigher ? TweenAnimator.Type.Win : TweenAnimator.Type.Lose);
        }

        if (isHigher) confettiParticles?.Play();
        if (isHigher && division != League.leagueData.GetDivisionIndex(lastWins))
        {
            _ladder.AnimateNewDivisionReached(division);
            SoundController.Instance?.PlayDivisionPiece();
        }
        else
        {
            _ladder.ShowDivisions(division);
        }

        lastWins = wins;
    }

    private void Arrange()
    {
        float middle = IsUpright ? UprightLadderMiddle : LadderMiddle;

        // On a wide screen the player's step would stand behind the tabs.
        middle += WidthShare * MathF.Max(0f, Rect.Size.X - UsualWidth);
        _ladder.Place = Place.AlongBottom(2f * middle);
        _ladder.StepsBehind = IsUpright ? 1 : StepsBehind;
        ArrangeHeader();
    }
}
