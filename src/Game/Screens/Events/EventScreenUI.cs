/*
 * Shows the current event and leads from it into a race, to new lives or to the grand prize.
 * Enabling the screen subscribes it to EventDataManager and runs HandleScreenUpdateRequirements,
 * which either fills the page through UpdateScreen or shows a wheel and waits for the manager's
 * events to call it again. Wins, losses and claims come back through the same events and refresh
 * the page. The refresh methods share currentEvent, which UpdateScreen sets first. Disabling ends
 * the wait and the countdown, and makes callbacks of an earlier race request void.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Friends;
using Korvalo.Game.Screens.Races;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Events;

/// <summary>The event of the week: its ladder up to the grand prize, the lives that are left, and the way into the next race.</summary>
internal sealed partial class EventScreenUI : UIElement
{
    /// <summary>Seconds that the event may take to be known.</summary>
    private const float Patience = 6f;

    private const float BannerSeconds = 0.5f;

    private static readonly string Stopwatch = Helpers.GetIconString(IconNames.Stopwatch);

    /// <summary>
    /// Stays hidden until UpdateScreen has an event to fill it with, so that no empty labels are
    /// seen during the wait.
    /// </summary>
    private readonly UIElement _page = new("event") { Place = Place.Fill(), IsActiveItself = false };
    private readonly RiderFace _face = new() { BestSize = new Vector2(92f) };
    private readonly RewardLadderOSVController rewardLadderOSVController;
    private readonly EventLivesUI eventLivesUI = new("Heart", hasPlates: false);
    private readonly UIElement eventLiveParent;
    private readonly Shape eventCompleteParent;
    private readonly GrandPrizeView grandPrizeWorldImage = new();
    private readonly Label winsCountText = new("", Figures);
    private readonly Label grandPrizeText = new("", PrizeName);
    private readonly Label livesText = new("", TextStyles.Title with { Size = 36f, Wraps = false });
    private readonly Label eventNameText = new("", EventName);
    private readonly Label timeLeftText = new("", TextStyles.Title with { Size = 38f, Wraps = false, HasEvenFigures = true }) { Colour = Palette.Sun };
    private readonly Label _ownedText = new("", TextStyles.Title with { Size = 38f, Wraps = false, ShadowDrop = 4f, Shadow = Palette.Ink9.WithAlpha(0.7f) }) { Colour = Palette.Sun };
    private readonly Shape finalStepCg;
    private readonly UIElement _prizeNotes;
    private readonly GenericButton playButton;
    private readonly GenericButton _claimButton;
    private readonly WaitingWheel _wheel = new(96f) { Place = Place.BottomRight(172f, 30f, 96f, 96f), IsActiveItself = false };
    private CountdownTimer? timer;
    /// <summary>
    /// The ladder position shown last, which is the wins plus one, or null before the first
    /// showing. It outlives disabling, so a win made in a race still counts as new when the screen
    /// comes back.
    /// </summary>
    private int? _lastWins;
    private int? lastStepFadeIn;
    /// <summary>
    /// The one delayed call that may be pending: the end of the patience, or the check a second
    /// after the countdown has ended. HandleScreenUpdateRequirements cancels either.
    /// </summary>
    private int? _waiting;
    private EventRewardLadderData? currentEvent;

    /// <summary>Whoever leaves the screen no longer waits for an opponent.</summary>
    private int _visit;

    public EventScreenUI()
        : base("events")
    {
        Place = Place.Fill();
        rewardLadderOSVController = new RewardLadderOSVController(hasPillars: true, LadderLook.Night) { FadeWidth = 120f, Marker = _face };
        eventLiveParent = new UIElement("lives") { Layout = new RowLayout(24f) { Alignment = Spot.Left }, Children = { eventLivesUI, livesText } };
        eventCompleteParent = new Shape(Surfaces.Plate) { IsTouchTarget = false, Children = { new IconImage("Check", 54f) { Place = Place.Centre(54f, 54f), Colour = Palette.Go } } };
        finalStepCg = new Shape(Surfaces.Tag) { BestSize = new Vector2(230f, 66f), IsTouchTarget = false, Children = { new Label("Last step!", TextStyles.Title with { Size = 36f, Wraps = false }) { Place = Place.Centre() } } };
        _prizeNotes = new UIElement("notes") { Layout = new RowLayout(24f), Children = { _ownedText, finalStepCg } };
        playButton = new GenericButton("Play", OnPlayClicked) { Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f) };
        _claimButton = new GenericButton("Claim", OnGrandPrizeClaimed) { Type = GenericButtonType.HighlightAnimated, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f) };
        _page.Children.Add(
        [
            rewardLadderOSVController, grandPrizeWorldImage, eventNameText, timeLeftText, eventLiveParent, winsCountText, grandPrizeText,
            eventCompleteParent, _prizeNotes, playButton, _claimButton,
        ]);
        Children.Add([_ground, _page, _wheel]);
        // Most parts have no place until Arrange gives them one, and it chooses between the wide
        // and the upright layout by the size at that moment.
        SizeChanged += Arrange;
    }

    /// <summary>
    /// Read anew at each use. Without a LocalDataManager it gives a fresh object that nobody keeps,
    /// so use it for reading only.
    /// </summary>
    private static EventProgressData Progress => LocalDataManager.Instance?.EventProgressData ?? new EventProgressData();

    /// <summary>Shows the event as soon as it is known. A newer one may have begun since the game was started.</summary>
    public void HandleScreenUpdateRequirements()
    {
        if (EventDataManager.Instance is not { } events) return;
        // This method runs again for each BecameReady and EventStarted. Without the cancelling, an
        // old wait could still report the player offline after the event has been shown.
        World!.Tweens.Cancel(_waiting);
        _wheel.IsActiveItself = false;
        if (events.IsVersionTooOld)
        {
            ConfirmableTemplateProvider.YesNo("Update required", "Playing events requires a game update, do you want to update now?", Update, Leave, closeIsNo: true);
            return;
        }

        // An event that is initialized isn't enough: while a newer one is available, the old one
        // is not shown and the wait begins instead.
        bool isNew = events.IsNewEventAvailable();
        if (events.IsInitialized && !isNew)
        {
            UpdateScreen();
            // Has to follow UpdateScreen, which decides through SetGrandPrize which of the two
            // buttons is active.
            PopupController.SelectOnScreen(playButton.IsActive ? playButton : _claimButton);
            return;
        }

        // The wheel and the wait are set up before the request below, because the answer may come
        // at once and run this method again. That inner run must find them there to end them.
        _wheel.IsActiveItself = true;
        _waiting = World.Tweens.Call(Patience, () => ShowOffline(TryAgainLater)).InRealTime().Id;

        // Who was alone when the game began may not be any more. What is known already brings the event at once, and ends the waiting.
        if (isNew) events.StartFirebaseSettingWait();
        else events.RefreshLevelAmounts();

        static void Update()
        {
            Helpers.OpenStore();
            Leave();
        }
    }

    public void UpdateScreen()
    {
        // With no current event the page stays as it was, and hidden if it has never been filled.
        if (EventDataManager.Instance is not { } events || events.GetCurrentEvent() is not { } current) return;
        // Set before the calls below, since UpdateLives and SetGrandPrize return early without it.
        currentEvent = current;
        _page.IsActiveItself = true;
        UpdateLives();

        // The ladder gets wins plus one. At a first showing with 3 wins both values are 4 and
        // nothing sounds. After another win they are 5 and 4, which plays the coins and tells the
        // ladder where it came from. If a new event starts again from 1, before is the larger one
        // and it stays quiet.
        int wins = Progress.CurrentWins + 1, before = _lastWins ?? wins;
        _lastWins = wins;
        if (before < wins) SoundController.Instance?.PlayUISound(UISoundType.ReceiveCoins, volume: 0.7f, pitch: 0.7f);
        rewardLadderOSVController.SetData(current, new RewardLadderOSVController.WinData(wins, before), includeGrandPrize: true, events.GetShouldForceNewOSV());
        _face.Show(ItemDataManager.Instance?.PlayerWornItems, LocalProfileProvider.IsMale);
        SetGrandPrize();
        eventNameText.Text = events.IsEventCompleted() ? "Event completed!" : current.EventName;
        if (events.IsEventCompleted()) AchievementManager.AchievementProgressed("achievement_champion");
        eventCompleteParent.IsActiveItself = events.IsGrandPrizeClaimed();
        SetFinalStep();
        CountDown(events);
    }

    public void UpdateLives()
    {
        if (currentEvent is not { } current) return;
        // Never below zero: 3 lives and 4 losses still show 0.
        int left = Math.Max(0, current.lives - Progress.CurrentLosses);
        // An event that shows only its current checkpoint has no count of lives to show, and a
        // completed one needs none any more.
        eventLiveParent.IsActiveItself = !current.ShowOnlyCurrentCheckpoint && EventDataManager.Instance?.IsEventCompleted() != true;
        eventLivesUI.SetLivesMaterial(left, current.lives);
        livesText.Text = $"LIVES: {left}";
        // What the button says depends on whether the player can race, and FreeContinue refreshes
        // nothing but this method.
        UpdatePlayButton();
    }

    /// <summary>Who has no lives left is offered new ones in place of a race.</summary>
    public void UpdatePlayButton()
    {
        // Only a free continue changes the button. Where lives are gone and no advert is ready it
        // still says Play, and OnPlayClicked then leads to the offer for gems.
        bool isFree = EventDataManager.Instance is { } events && !events.CanPlayEvent() && EventContinue.IsFree;
        if (isFree) playButton.SetText(GenericButtonType.Free, $"{Helpers.GetIconString(IconNames.Ad)} Continue");
        else playButton.SetText(GenericButtonType.Highlight, "Play");
    }

    public void SetGrandPrize()
    {
        // The grand prize is the last entry of the ladder. An event without entries, or with an
        // empty last one, leaves everything here unchanged.
        if (currentEvent is not { rewards: [.., var grand] } current || grand.Rewards is not [var first, ..]) return;
        // Here the wins are counted plainly, without the one that UpdateScreen adds for the
        // ladder. The steps include the grand prize.
        int wins = Progress.CurrentWins, steps = current.rewards.Count;

        // Something to wear is seen on a rider, with all else that he can win on the way to it.
        grandPrizeWorldImage.Show(first.storeItemType == RewardData.Type.Character ? current.GetAllItemPrizes() : grand.Rewards);
        winsCountText.Text = $"{wins}/{steps}<size=44><color=#{Palette.Mist.ToHex()}> Wins";
        grandPrizeText.Text = current.GrandPrizeName.Length > 0 ? current.GrandPrizeName : first.GetRewardName();
        // Once the prize is claimed the note is dropped, as the player would own it through this
        // very event.
        string replacement = grand.GetRewardStatus(steps - 1) == RewardStepData.ElementStatus.Claimed ? "" : first.GetReplacementText();
        _ownedText.IsActiveItself = replacement.Length > 0;
        _ownedText.Text = $"Already yours: {replacement}";
        grandPrizeText.Style = PrizeName with { Gradient = GameData.Instance!.UIColors.GetRarityGradient(grand.GetRewardRarity()) };
        // The two buttons stand in the same place, so at most one is active. With 10 steps, 9 wins
        // show Play and 10 show Claim. After claiming, both are hidden.
        playButton.IsActiveItself = wins < steps;
        _claimButton.IsActiveItself = !playButton.IsActiveItself && grand.GetRewardStatus(steps - 1) == RewardStepData.ElementStatus.Unclaimed;
    }

    /// <summary>Says so when the next race is for the grand prize.</summary>
    public void SetFinalStep()
    {
        // Each refresh starts the fade anew. An older one has to end first, or both would write
        // the same alpha.
        World!.Tweens.Cancel(lastStepFadeIn);
        finalStepCg.IsActiveItself = EventDataManager.Instance?.IsFinalStep() == true;
        if (finalStepCg.IsActiveItself) lastStepFadeIn = World.Tweens.Run(0f, 1f, BannerSeconds, alpha => finalStepCg.Alpha = alpha).InRealTime().Id;
    }

    public void OnPlayClicked()
    {
        if (EventDataManager.Instance is not { } events) return;
        if (!events.CanPlayEvent())
        {
            EventContinue.Offer(events);
            return;
        }

        // Kept for the two callbacks below, which may come late. Someone who left and came back
        // finds the screen active again, but OnDisabled has raised _visit, so the old request
        // neither goes on nor touches the new visit's buttons.
        int visit = _visit;
        // Hidden so that a second press can't ask for another race meanwhile. The second callback
        // brings it back, as does any refresh through SetGrandPrize.
        playButton.IsActiveItself = false;
        _wheel.IsActiveItself = true;
        AdManager.TryToShowInterstitial(GameType.Event, isRestart: false);
        EventRace.Begin(() => IsActive && visit == _visit, () =>
        {
            if (!IsActive || visit != _visit) return;
            playButton.IsActiveItself = true;
            _wheel.IsActiveItself = false;
            events.RefreshLevelAmounts();
            ShowOffline();
        });
    }

    /// <summary>Gives the grand prize, once. Several things to wear are shown together.</summary>
    public void OnGrandPrizeClaimed()
    {
        if (currentEvent is not { rewards: [.., var grand] } current) return;
        int last = current.rewards.Count - 1;
        // Guards against a second press and against a prize that isn't reached yet. The buttons
        // aren't changed here but by UpdateScreen, which listens to RewardClaimed.
        if (grand.GetRewardStatus(last) != RewardStepData.ElementStatus.Unclaimed) return;
        grand.OnRewardClaimed(last, multiplier: 1f);
        // Matches only if there are at least two rewards and the first is of the type Character.
        if (grand.Rewards is [{ storeItemType: RewardData.Type.Character }, _, ..]) WorldImageContent.Open(grand.Rewards);
    }

    public static void ShowOffline(Action? callback = null) => ConfirmableTemplateProvider.Offline(callback);

    protected override void OnEnabled()
    {
        if (EventDataManager.Instance is not { } events) return;
        AdManager.AdLoaded += UpdatePlayButton;
        events.BecameReady += HandleScreenUpdateRequirements;
        events.EventStarted += HandleScreenUpdateRequirements;
        events.GameWon += UpdateScreen;
        events.GameLost += UpdateScreen;
        events.RewardClaimed += UpdateScreen;
        events.FreeContinue += UpdateLives;
        // Comes after the subscriptions, so that an answer given at once is not missed.
        HandleScreenUpdateRequirements();
    }

    protected override void OnDisabled()
    {
        // Raised before the return below, so that requests are void even when there is no
        // EventDataManager any more.
        _visit++;
        _wheel.IsActiveItself = false;
        World?.Tweens.Cancel(_waiting);
        StopCountdown();
        // This event belongs to AdManager and not to the instance, so it is let go before the
        // check for one.
        AdManager.AdLoaded -= UpdatePlayButton;
        if (EventDataManager.Instance is not { } events) return;
        events.BecameReady -= HandleScreenUpdateRequirements;
        events.EventStarted -= HandleScreenUpdateRequirements;
        events.GameWon -= UpdateScreen;
        events.GameLost -= UpdateScreen;
        events.RewardClaimed -= UpdateScreen;
        events.FreeContinue -= UpdateLives;
    }

    private static void Leave() => MainMenuUI.Instance?.OpenBikeCustomization();

    /// <summary>
    /// Asks for the settings once more before leaving, so that the event may be known by the next
    /// visit.
    /// </summary>
    private static void TryAgainLater()
    {
        FirebaseDb.GetAllSettingsFromFireBase();
        EventDataManager.Instance?.StartFirebaseSettingWait();
        Leave();
    }

    /// <summary>
    /// Runs at every refresh and replaces the old timer. The first text is written by hand with the
    /// same formatter, so the label needn't wait for a tick.
    /// </summary>
    private void CountDown(EventDataManager events)
    {
        StopCountdown();
        var formatter = new TimerFormatter_DynamicDdHhMmSs();
        timer = new CountdownTimer(events.GetTimeLeftTillNextEvent(), TimeSpan.FromSeconds(1), formatter);
        timer.TimerUpdateString += OnUpdateTimeLeft;
        timer.TimerEnd += OnTimeEnded;
        OnUpdateTimeLeft(formatter.Format(events.GetTimeLeftTillNextEvent()));
        timer.Start();
    }

    private void StopCountdown()
    {
        // The listeners go first, so that stopping can't call back into this screen.
        timer?.RemoveAllListeners();
        timer?.Stop();
        timer = null;
    }

    private void OnUpdateTimeLeft(string left) =>
        timeLeftText.Text = (EventDataManager.Instance?.IsEventCompleted() == true ? "Next event in " : "") + $"{Stopwatch} {left}";

    /// <summary>The calendar may be a moment behind the countdown.</summary>
    private void OnTimeEnded() => _waiting = World!.Tweens.Call(1f, HandleScreenUpdateRequirements).InRealTime().Id;
}
