using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page over a drive that is watched: it leads to any of its moments, and from one rider to the other.</summary>
public sealed class InGameUI_Replay : InGameUI_Base
{
    /// <summary>From here on nobody goes back to see the ride again, but to see how it ends.</summary>
    private const float NearlyFinished = 0.99f;

    private const float SmallestStep = 0.0001f;

    /// <summary>How far a stick must be pushed before somebody has touched it.</summary>
    private const float Touch = 0.35f;

    private readonly ReplayView _view = new();
    private readonly Canvas _canvas = new("replay") { IsActiveItself = false };
    private LevelController? _run;
    private float _prevSliderValue;

    /// <summary>A drive that is watched alone has both parts.</summary>
    private GhostBikeController? SecondaryGhost => _run?.Ghost is { } other && other != _run.ReplayGhost ? other : null;

    public override void Init(InGameUIController owner)
    {
        _view.ExitButton.OnClick = OnExitPressed;
        _view.TogglePlayerButton.OnClick = OnTogglePressed;
        _view.Slider.Changed = OnSliderValueChanged;
        var countdown = new UIElement("countdown") { Place = Place.Fill(), IsTouchable = false, Components = { new CountdownController() } };
        _canvas.Children.Add(new LayoutBox { Children = { new PageRoom { Children = { countdown, _view } } } });
        Object.Children.Add(_canvas);
        base.Init(owner);
    }

    public override void Enter()
    {
        if (_run is not null || LevelController.Instance is not { } run) return;
        _run = run;
        _prevSliderValue = 0f;
        controller.HideAllNavigationButtons();
        _canvas.IsActiveItself = true;
        _view.WakeUp();
        ShowRiders();
        World.UI.Select(_view.Slider);

        // The bikes come with the level.
        run.OnLevelLoaded += ShowRiders;
        World.Input.EventRead += NoteTouch;
        if (InputManager.Instance is not { } input) return;
        input.Decline += OnExitInput;
        input.PageLeft += OnTogglePressed;
        input.PageRight += OnTogglePressed;
        input.PageLeftSecondary += StepBack;
        input.PageRightSecondary += StepAhead;
    }

    public override void Exit()
    {
        Leave();
        _canvas.IsActiveItself = false;
    }

    /// <summary>Follows the other bike.</summary>
    public void OnTogglePressed()
    {
        if (SecondaryGhost is null) return;
        _run!.ToggleReplayBike();
        ShowRiders();
    }

    /// <summary>Not out of a level that is still on its way in: it would come into the menu.</summary>
    public void OnExitPressed()
    {
        if (ILevels.Current is { IsReady: false }) return;
        _run?.StopCountdown();
        controller.OnMenuButtonClicked();
    }

    protected override void OnFrame()
    {
        if (_run is not { } run) return;
        if (!run.IsGameRunning) _view.WakeUp();
        _view.Fade(World.Clock.UnscaledFrameTime);
        if (run.ReplayGhost is not { } ghost) return;
        _view.ShowTime(ghost.IsFinished ? ghost.DataFinishTime : run.GhostGameTime);
        _view.Progress.SetPlayerSliderPercent(ghost.PercentageOnPath);
        if (SecondaryGhost is { } other) _view.Progress.SetOpponenSliderPercent(other.PercentageOnPath);
        UpdateTimeSlider(run, ghost);
    }

    protected override void OnDestroyed() => Leave();

    private void Leave()
    {
        if (_run is not { } run) return;
        _run = null;
        run.OnLevelLoaded -= ShowRiders;
        World.Input.EventRead -= NoteTouch;
        if (InputManager.Instance is not { } input) return;
        input.Decline -= OnExitInput;
        input.PageLeft -= OnTogglePressed;
        input.PageRight -= OnTogglePressed;
        input.PageLeftSecondary -= StepBack;
        input.PageRightSecondary -= StepAhead;
    }

    private void ShowRiders()
    {
        bool hasOther = SecondaryGhost is not null;
        _view.ShowRider(_run?.ReplayGhost?.Profile, hasOther);
        _view.Progress.SetOpponenSlideActivity(hasOther, LevelProgressSliderHandler.SliderMode.Bike);
        _view.Slider.Seconds = _run?.ReplayGhost?.DataFinishTime ?? 1f;
    }

    private void OnSliderValueChanged(float value)
    {
        if (_run?.ReplayGhost is { } ghost) _run.OverrideGameTime(value * ghost.DataFinishTime);
    }

    /// <summary>The knob goes with the ride. Riders who are at the goal already start again where the clock has gone back.</summary>
    private void UpdateTimeSlider(LevelController run, GhostBikeController ghost)
    {
        float share = run.GhostGameTime / MathF.Max(ghost.DataFinishTime, SmallestStep);
        if (share < NearlyFinished && share + SmallestStep < _prevSliderValue)
        {
            if (ghost.IsFinished) ghost.Resummon();
            if (SecondaryGhost is { IsFinished: true } other && run.GhostGameTime < other.FinishTime) other.Resummon();
        }

        _prevSliderValue = share;
        _view.Slider.SetSilently(share);
    }

    private void StepBack() => _view.Slider.Step(-1f);

    private void StepAhead() => _view.Slider.Step(1f);

    private void OnExitInput()
    {
        if (!controller.HasJustSwitched && !InGameUIController.IsBelowPopup) OnExitPressed();
    }

    /// <summary>Gamepads report all the time.</summary>
    private void NoteTouch(InputEvent news)
    {
        if (news.Device is not (Gamepad or Joystick) || news.Value.Length() > Touch) _view.WakeUp();
    }
}
