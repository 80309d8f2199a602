using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame.Layout;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The display over a level that is being ridden.</summary>
public partial class InGameUI_On : InGameUI_Base, IBikeButtons
{
    /// <summary>Seconds for which new players see the keys whenever they set off, so also after a crash.</summary>
    private const float HintSeconds = 6f;

    /// <summary>Levels that one has to finish to know them for good.</summary>
    private const int HintLevels = 2;

    /// <summary>Seconds with the gas held and the bike standing, after which its player needs to hear how to get on.</summary>
    private const float StuckSeconds = 2.5f;

    /// <summary>Metres from there to where its player has got on. Whoever only rolls back is about to do what is written.</summary>
    private const float StuckReach = 6f;

    private readonly RideClock _clock = new() { Place = Place.Top(26f, RideClock.Width, RideClock.Height) };
    private readonly LevelProgressSliderHandler _progress = new() { Place = Place.Top(138f, 620f, 18f) };
    private readonly Button _pauseButton = new() { Icon = "Pause", Size = ButtonSize.Square, Look = ButtonLook.Quiet, Place = Place.TopRight(40f, 30f, 104f) };

    /// <summary>In the corner behind the rider, where there is sky: the way ahead, its signs and what is told of tricks stay free.</summary>
    private readonly ControlHints _hints = new(ControlHints.AllKeys) { Place = Place.TopLeft(40f, 180f, null, 76f) };

    private readonly ControlHints _wayOut = new(ControlHints.BeforeLedges) { Place = Place.Top(186f, null, 76f) };

    /// <summary>What helps with each <see cref="Hurdle"/>.</summary>
    private readonly ControlHints[] _help = Array.ConvertAll(
        [ControlHints.ComingToSteps, ControlHints.BeforeLandings, ControlHints.OnFerries],
        static hints => new ControlHints(hints) { Place = Place.Top(186f, null, 76f), IsActiveItself = false });

    private readonly FallWatch _falls = new();
    private readonly StormVeil _storm = new();
    private readonly ShowFPS _fpsCounter = new() { Place = Place.TopLeft(240f, 0f) };
    private readonly SecretCollectibleEffectUI _moneyBoxes = new() { Place = Place.Fill() };
    private readonly Canvas _canvas = new("ride") { IsActiveItself = false };
    private bool _isShown;
    private bool _isBelowPopup;
    private bool _knowsKeys;
    private float _stuckSeconds;
    private Vector3 _stuckPlace;
    private float _secondsUnderWay;

    public override void Init(InGameUIController owner)
    {
        _pauseButton.Clicked = OnPauseClicked;
        MakeControls();
        var countdown = new UIElement("countdown") { Place = Place.Fill(), IsTouchable = false, Components = { new CountdownController() } };
        _canvas.Children.Add(
        [
            _storm,
            _areas,
            _buttons,
            new LayoutBox
            {
                Children = { new PageRoom { Children = { _clock, _progress, _hints, _wayOut, _help, _shuffledKeys, _moneyBoxes, _trickNotificationUI, countdown, _pauseButton, _fpsCounter } } },
            },
            new LayoutBox { Children = { new PageRoom(LayoutEditor.MostGrowth) { Children = { adjustUIElements } } } },
        ]);
        Object.Children.Add(_canvas);
        cheatMenuHide.hideTheseGO = [_clock, _progress, _moneyBoxes, _pauseButton, .. _trickNotificationUI];
        base.Init(owner);
        BikeInputWrapper.Display = this;
    }

    public override void Enter()
    {
        controller.HideAllNavigationButtons();
        _pauseButton.IsActiveItself = LevelController.Instance is not { IsVersusLevel: true };
        ShowRival();
        ShowMoneyBoxes();
        Listen();
        _knowsKeys = LevelDataManager.Instance?.NormalLevels.Count(static level => level.GetStars() > 0) >= HintLevels;
        _secondsUnderWay = 0f;
        _canvas.IsActiveItself = _isShown = true;
        ShowCollectibles();
        _pauseButton.IsInteractable = !IsEdited;
        ArrangeControls();
        ResetInput();
        NoteFingers();
        SetStormVisibility(0f);
        OfferCheats();
    }

    public override void Exit()
    {
        if (_isShown) Leave();
        StopShuffleAnimation();
        StopReward();
        InGameUIPostitionController.SetToSavedValues();
        ResetInput();
        _canvas.IsActiveItself = _isShown = _isBelowPopup = false;
    }

    public void SetLevelProgressPercentOpponent(float percent) => _progress.SetOpponenSliderPercent(percent);

    /// <summary>One more money box is found.</summary>
    public void AnimateNewCollectedCollectible(System.Numerics.Vector3 worldPosition) => RunReward();

    public void RunReward()
    {
        _moneyBoxes.RewardRoom = controller.Goals.FindRoom(SecretCollectibleEffectUI.RewardHeight, SecretCollectibleEffectUI.RewardTop, 0f, 0f);
        _moneyBoxes.RunReward();
    }

    public void StopReward() => _moneyBoxes.StopReward();

    /// <summary>Lets a storm hide the ride, from 0 to 1.</summary>
    public void SetStormVisibility(float alpha) => _storm.Show(alpha);

    protected override void OnFrame()
    {
        if (!_isShown) return;
        MindPopups();
        PollFingers();
        LevelController? run = LevelController.Instance;
        _clock.Show(run?.GameTime ?? 0f);
        if (_jumpCooldownTimer > 0f) _jumpCooldownTimer -= World.Clock.FrameTime;
        if (run?.PlayerBike is { } bike) _progress.SetPlayerSliderPercent(bike.LevelProgress01);
        if (run is { IsVersusLevel: true }) _progress.SetOpponenSliderPercent(run.Ghost?.PercentageOnPath ?? 0f);
        ShowControlsOfDevice(run);
        if (_fpsCounter.IsActiveItself) _fpsCounter.Count(World.Clock.UnscaledFrameTime);
    }

    protected override void OnDestroyed()
    {
        if (_isShown) Leave();
        ForgetLayout();
        World.Tweens.Cancel(_graceId);
        if (BikeInputWrapper.Display == this) BikeInputWrapper.Display = null;
    }

    /// <summary>While there is something to read over the ride, keys and fingers are meant for that.</summary>
    private void MindPopups()
    {
        if (_isBelowPopup == InGameUIController.IsBelowPopup) return;
        _isBelowPopup = !_isBelowPopup;
        InputManager.Instance?.SwitchInputMap(_isBelowPopup ? InputManager.InputMapType.UI : InputManager.InputMapType.Core);
        if (_isBelowPopup) ResetInput();
        else NoteFingers();
    }

    /// <summary>Players with keys need to know them, players without need something to press.</summary>
    private void ShowControlsOfDevice(LevelController? run)
    {
        bool isTouched = World.Input.Touchscreen is not null && InputManager.Instance is { CurrentScheme: InputManager.InputScheme.Touch };
        _buttons.IsActiveItself = IsUIVisible && (isTouched || IsEdited) && _areas.IsActiveItself;
        _shuffledKeys.IsActiveItself = areControlsSuffled && !isTouched;
        BeginPendingShuffle(isTouched);
        bool isStuck = run?.PlayerBike is { IsAlive: true } bike && IsStuck(bike);
        Hurdle? hurdle = isStuck ? null : FindHurdle(run);

        // What is told of tricks stands in the same place.
        bool hasRoom = !Array.Exists(_trickNotificationUI, static notice => notice.IsActiveItself);
        _wayOut.IsActiveItself = isStuck && hasRoom;
        for (int i = 0; i < _help.Length; i++) _help[i].IsActiveItself = i == (int?)hurdle && hasRoom;
        _secondsUnderWay = run is { GameTime: > 0f } ? _secondsUnderWay + World.Clock.FrameTime : 0f;
        _hints.IsActiveItself = !isTouched && !_knowsKeys && !isStuck && hurdle is null && !controller.Goals.HasAny && run is not null && _secondsUnderWay < HintSeconds;
    }

    /// <summary>Whether the bike has stood with the gas held for long. Players try this and that in between.</summary>
    private bool IsStuck(BikeController bike)
    {
        if (Vector3.DistanceSquared(bike.Position, _stuckPlace) > StuckReach * StuckReach) (_stuckSeconds, _stuckPlace) = (0f, bike.Position);
        if (bike.IsPressingGas && bike.GetPlayerCurrentSpeed() < 1f)
        {
            if (_stuckSeconds == 0f) _stuckPlace = bike.Position;
            _stuckSeconds += World.Clock.FrameTime;
        }

        return _stuckSeconds > StuckSeconds;
    }

    /// <summary>The player has fallen there, and may not know why.</summary>
    private Hurdle? FindHurdle(LevelController? run) =>
        run is { PlayerBike: { IsAlive: true } bike } && LevelPath.Instance is { IsInitialized: true } path
            ? _falls.FindAhead(run.LevelID, bike.LevelProgress01 * path.LevelDistance, _knowsKeys)
            : null;

    /// <summary>Storms and fairies are on the way as well, fairies until they are caught.</summary>
    internal void ShowRival()
    {
        bool hasStorm = LevelChallengeController.IsChallengeTypeActive(LevelChallengeType.StormEscape);
        bool hasFairy = LevelChallengeController.IsChallengeTypeActive(LevelChallengeType.ChaseTheFairy)
            && LevelChallengeController.GetActiveChallenges().OfType<ChaseTheFairyChallenge>().All(static chase => chase.FairiesCaught == 0);
        _progress.SetOpponenSlideActivity(hasStorm || hasFairy || LevelController.Instance is { IsVersusLevel: true }, hasStorm
            ? LevelProgressSliderHandler.SliderMode.Storm
            : hasFairy ? LevelProgressSliderHandler.SliderMode.Fairy : LevelProgressSliderHandler.SliderMode.Bike);
    }

    private void ShowMoneyBoxes()
    {
        LevelController? run = LevelController.Instance;
        bool isTried = run is { DEBUG_TESTAUSTILA: true };
        _moneyBoxes.IsActiveItself = isTried || run is { IsVersusLevel: false, CurrentLevelData.NumberOfSecretCollectibles: > 0 };
        if (_moneyBoxes.IsActiveItself) _moneyBoxes.ShowFound();
    }

    /// <summary>Whoever tries out a level sees where its money boxes are.</summary>
    private void ShowCollectibles()
    {
        if (LevelController.Instance is { MetaData: not null } run && (showCollectibles || run.DEBUG_TESTAUSTILA || run.CHEAT_IS_TEST_LEVEL))
            _progress.SetSecretCollectibles(run.GetSecretCollectiblePositions());
        else _progress.RemoveCollectibles();
    }

    private void Listen()
    {
        if (InputManager.Instance is { } input)
        {
            input.Jump += OnJumpDown;
            input.JumpCanceled += OnJumpUp;
            input.Pause += OnPauseInput;
            input.CheckPoint += OnCheckpointInput;
            input.Restart += OnRestartInput;
        }

        World.Application.FocusLost += OnTurnedAway;
        World.Application.Paused += OnTurnedAway;
        LevelChallengeController.AllChallengesStarted += ShowRival;
        if (LevelController.Instance is not { } run) return;
        run.OnLevelLoaded += ShowCollectibles;
        run.OnCheckpointActivated += ResetInput;
        run.OnDataReset += ResetInput;
        run.OnPlayerBikeSet += ListenToTricks;
        run.OnGameFinished += LeaveTricks;
        run.OnGameFinished += NoteFall;
        ListenToTricks();
    }

    private void Leave()
    {
        LeaveTricks();
        if (InputManager.Instance is { } input)
        {
            input.Jump -= OnJumpDown;
            input.JumpCanceled -= OnJumpUp;
            input.Pause -= OnPauseInput;
            input.CheckPoint -= OnCheckpointInput;
            input.Restart -= OnRestartInput;
        }

        World.Application.FocusLost -= OnTurnedAway;
        World.Application.Paused -= OnTurnedAway;
        LevelChallengeController.AllChallengesStarted -= ShowRival;
        if (LevelController.Instance is not { } run) return;
        run.OnLevelLoaded -= ShowCollectibles;
        run.OnCheckpointActivated -= ResetInput;
        run.OnDataReset -= ResetInput;
        run.OnPlayerBikeSet -= ListenToTricks;
        run.OnGameFinished -= LeaveTricks;
        run.OnGameFinished -= NoteFall;
    }

    private void NoteFall()
    {
        if (LevelController.Instance is { } run) _falls.Note(run);
    }

    private void OnPauseClicked()
    {
        Shell.Sound.SoundController.Instance?.PlayUiSound(Shell.Sound.UISoundType.Button);
        controller.Switch<InGameUI_Pause>();
    }

    /// <summary>
    /// Behind the loading screen there is nothing to pause yet, and a page that nobody sees would hold the clock. A race doesn't stand still,
    /// but who wants out is asked whether to give it up.
    /// </summary>
    private void OnPauseInput()
    {
        if (_isBelowPopup || controller.HasJustSwitched || ILevels.Current is { IsReady: false }) return;
        if (_pauseButton.IsActive && _pauseButton.IsInteractable) OnPauseClicked();
        else if (LevelController.Instance is { GameState: GameState.Running, IsGoalReached: false, Mode.PriceOfLeaving: not null }) controller.OnMenuButtonClicked();
    }

    /// <summary>Nobody rides on with the hands at something else.</summary>
    private void OnTurnedAway()
    {
        if (MayUseQuickKeys() && !_isBelowPopup) controller.Switch<InGameUI_Pause>();
    }

    private void OnCheckpointInput()
    {
        if (MayUseQuickKeys()) controller.OnQuickCheckpointInput();
    }

    private void OnRestartInput()
    {
        if (MayUseQuickKeys()) controller.OnQuickRestartInput();
    }

    private static bool MayUseQuickKeys() =>
        LevelController.Instance is { GameState: GameState.Running, IsVersusLevel: false, IsGoalReached: false, IsEditUIModeOn: false };
}
