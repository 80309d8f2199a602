using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.InGame;

/// <content>One thing after the other appears on the page. Any press shows all at once.</content>
public sealed partial class InGameUI_Won
{
    private const float LandingGap = 0.07f;

    /// <summary>Seconds for which riders still press keys and controls on the screen. That is meant for the bike.</summary>
    private const float RidingSeconds = 0.5f;

    /// <summary>Seconds that the first star shakes the page.</summary>
    public float shakeTime = 0.12f;

    /// <summary>How far it shakes to each side at first.</summary>
    public float shakeMaximumValue = 5f;

    /// <summary>What each shake adds to the strength of the next, as a factor.</summary>
    public float shakeModifierAdditionPerStar = 1f;

    /// <inheritdoc cref="shakeModifierAdditionPerStar"/>
    public float shakeLengthModifierAdditionPerStar = 0.5f;

    private readonly List<SceneObject> _landing = [];
    private float _age;
    private int _landed;
    private bool _hasRewards;
    private float shakeTimeLeft = -1f;
    private float currentShakeModifier = 1f;
    private float currentShakeLengthModifier = 1f;

    /// <summary>Lets the stars that were won fall into their places.</summary>
    public void StartShowingStars()
    {
        currentShakeModifier = currentShakeLengthModifier = 1f;
        if (_view is not { StarsParent.IsActiveItself: true }) return;
        for (int i = 0; i < _view.Stars.Length; i++)
        {
            if (i < numberOfStars) _view.Stars[i].AnimateWin(i, sound: true);
            else _view.Stars[i].AnimateLoss();
        }
    }

    /// <summary>Something has landed on the page. Each time it shakes harder.</summary>
    public void OnGameStarGainFinished()
    {
        shakeTimeLeft = shakeTime * currentShakeLengthModifier;
        currentShakeModifier += shakeModifierAdditionPerStar;
        currentShakeLengthModifier += shakeLengthModifierAdditionPerStar;
    }

    public void OnPersonalBestFadedIn()
    {
        if (_view is not null && wasPersonalBest) SoundController.Instance?.PlayTrackNewRecordSound();
    }

    /// <summary>Begins to count an amount of the reward.</summary>
    public void OnRewardLanded(SceneObject landed)
    {
        if (landed.IsActive)
        {
            SoundController.Instance?.PlayRecieveRewardSound();
            HapticManager.TickSoft();
        }

        _view?.Rewards.OnRewardLanded(landed);
    }

    protected override void OnFrame()
    {
        if (_view is null) return;
        if (!_hasRewards) ShowRewards(_view);
        if (!IsTold && !controller.HasJustSwitched && !InGameUIController.IsBelowPopup && WasAnythingPressed()) Skip(_view);
        else if (_age < WonView.End) Advance(_view, _age + World.Clock.FrameTime);

        AdvanceJackpot(_view);
        Shake(_view);
    }

    private void BeginCeremony()
    {
        _age = 0f;
        _landed = 0;
        _hasRewards = false;
        EndWithoutJackpot();
        BeginWithoutPoints();
        shakeTimeLeft = -1f;
        if (_view is null) return;

        // They come when there is nothing to miss any more: the press that hurries must not lead on as well.
        controller.HoldNavigationButtons();
        if (!InGameUIController.IsBelowPopup) World.UI.Select(null);
        foreach (GameWonStar star in _view.Stars) star.Landed = OnGameStarGainFinished;
        _view.Level.LevelledUp = OnLevelUp;
        Pose(_view);
    }

    /// <summary>By now the level has paid.</summary>
    private void ShowRewards(WonView view)
    {
        _hasRewards = true;
        view.Rewards.Show(LevelDataManager.Instance?.LastLevelRewards, waitForLanding: true);
        _landing.Clear();
        _landing.AddRange(view.Rewards.Parts);
    }

    private void Advance(WonView view, float age)
    {
        float before = _age;
        _age = age;
        if (IsReached(WonView.StarsStart)) StartShowingStars();
        if (IsReached(WonView.PersonalBestStart))
        {
            OnPersonalBestFadedIn();
            ShowPointsWithoutTricks();
        }

        while (_landed < _landing.Count && age >= WonView.RewardsStart + _landed * LandingGap) OnRewardLanded(_landing[_landed++]);
        if (IsReached(WonView.End)) ShowWaysOn();
        Pose(view);

        bool IsReached(float moment) => before < moment && age >= moment;
    }

    private void Skip(WonView view)
    {
        ShowAllPoints(view);
        if (_age >= WonView.End) return;
        _landed = _landing.Count;
        Advance(view, WonView.End);
        foreach (GameWonStar star in view.Stars) star.Finish();
        view.Rewards.FinishCountUps();
    }

    private void Pose(WonView view)
    {
        view.Pose(_age);
        view.TimeText.Text = "Time: " + timeFormatter.Format(finalTime * WonView.GetTimePart(_age, timeRollSpeed));
    }

    private void Shake(WonView view)
    {
        if (shakeTimeLeft < 0f) return;
        shakeTimeLeft -= World.Clock.FrameTime;
        float reach = shakeMaximumValue * currentShakeModifier;
        view.ShakeRect.Rect.AnchoredPosition = shakeTimeLeft < 0f ? Vector2.Zero : new Vector2(Helpers.Random(reach), Helpers.Random(reach));
    }

    private void OnLevelUp()
    {
        SoundController.Instance?.PlayLevelUpSound();
        OnGameStarGainFinished();
    }

    private bool WasAnythingPressed()
    {
        if (_age < RidingSeconds) return false;
        if (World.Input.TouchWentDown) return true;
        IReadOnlyList<InputDevice> devices = World.Input.Devices;
        for (int i = 0; i < devices.Count; i++)
        {
            if (devices[i] is not (Keyboard or Gamepad)) continue;
            IReadOnlyList<InputControl> controls = devices[i].Controls;
            for (int k = 0; k < controls.Count; k++)
            {
                if (controls[k] is not StickControl && controls[k].WentDown) return true;
            }
        }

        return false;
    }
}
