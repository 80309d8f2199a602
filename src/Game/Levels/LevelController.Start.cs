using System.Collections;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <content>How a run begins: at the player's first touch of the controls, or after a countdown.</content>
public partial class LevelController
{
    public const float CountdownLengthTournament = 3f;
    public const float CountdownLengthSinglePlayer = 3f;

    /// <summary>Seconds that the countdown waits for a loading screen that doesn't go although the level is there.</summary>
    private const float LoadingScreenPatience = 3f;

    private Routine? _countdownRoutine;
    private float _countDownTimer;

    /// <summary>While it is, no input begins the run.</summary>
    public bool IsCountdownOn { get; private set; }

    /// <summary>In seconds; 0 without a countdown.</summary>
    public float CountdownLeftTime => IsCountdownOn ? _countDownTimer : 0f;

    public float CountdownLength => IsVersusLevel ? CountdownLengthTournament : CountdownLengthSinglePlayer;

    public bool ShouldUseCountdown => IsVersusLevel || MetaData is { ShouldUseCoundown: true };

    /// <summary>The bike can't even settle on its wheels.</summary>
    public bool ShouldHoldAbsolutelyStillDuringCountdown =>
        IsCountdownOn && ShouldUseCountdown && MetaData is { ShouldHoldAbsolutelyStillDuringCountdown: true };

    /// <summary>Counts from the beginning, also when it is counting already.</summary>
    public void StartCountdown()
    {
        _countdownRoutine?.Stop();
        _countDownTimer = CountdownLength;
        IsCountdownOn = true;
        Callbacks.Raise(OnCountdownStarted, this);
        _countdownRoutine = StartRoutine(CountDown());
    }

    public void StopCountdown()
    {
        Callbacks.Raise(OnCountdownFinished, this);
        if (_countdownRoutine is null) return;
        _countdownRoutine.Stop();
        _countdownRoutine = null;
        IsCountdownOn = false;
    }

    public void StartTheGame()
    {
        GameState = GameState.Running;
        if (Mode is { } mode) Attempt(() => mode.OnStarted(this));
        BikeUpgradeAdOffers.OnLevelStarted();
        Callbacks.Raise(OnGameStarted, this);
    }

    private IEnumerator CountDown()
    {
        float waited = 0f;
        while (ILevels.Current is { IsHidden: true } && waited <= LoadingScreenPatience)
        {
            if (ILevels.Current is not { IsReady: false }) waited += World.Clock.FrameTime;
            if (waited > LoadingScreenPatience) D.LogError("Stuck on loading screen!", this);
            yield return null;
        }

        while (_countDownTimer > 0f)
        {
            _countDownTimer -= World.Clock.FrameTime;
            yield return null;
        }

        // The player has gone to the menu meanwhile: the run waits until it is forgotten.
        if (IMenu.IsOpen) yield break;
        StartTheGame();
        Callbacks.Raise(OnCountdownFinished, this);
        IsCountdownOn = false;
    }

    /// <summary>Nobody rides blind: who already holds the gas behind the loading screen sets off as it opens.</summary>
    private void StartAtFirstInput()
    {
        if (ILevels.Current is { IsHidden: true }) BikeInputWrapper.HasJumped = false;
        else if (!IsCountdownOn && PlayerBike is { } bike && (IsUsed(bike.Controls) || BikeInputWrapper.HasJumped)) StartTheGame();
    }

    private static bool IsUsed(IBikeControls controls) =>
        controls.IsPressingGas || controls.IsPressingBrake || controls.IsPressingFlipForward || controls.IsPressingFlipBackward;
}
