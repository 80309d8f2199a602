using System.Collections;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell.Sound;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>The row of one rule. It pulses when the rider gains or loses by it, and tells more to a rider who doesn't ride.</summary>
public sealed class ChallengeElementInGameUI : GoalRow
{
    /// <summary>Seconds between the appearances of two rows.</summary>
    private const float SecondsApart = 0.25f;

    private static readonly TimerFormatter_DynamicMmSsAndOneDecimal Times = new();

    private readonly TweenAnimator _animator;
    private readonly Shape _alarm = MakeGlow(Palette.Red);
    private readonly Shape _sweep = MakeGlow(Palette.Go);
    private readonly Label _status;
    private readonly Action _endPulse;
    private readonly Action _endAlarm;
    private ParticleImage? _doneEffect;
    private LevelController? _run;
    private Routine? _appearing;
    private float _min;
    private float _max = 1f;
    private int? _pulseId;
    private int? _alarmId;
    private bool _canAnimate = true;
    private bool _canAnimateLoss = true;

    public ChallengeElementInGameUI()
    {
        _status = new Label("", Value.Style) { IsActiveItself = false };
        Value.Parent!.Children.Add(_status);
        Glow.Children.Add([_alarm, _sweep]);
        Components.Add(_animator = ChallengeRowMotions.Make(this, _alarm, _sweep));
        _endPulse = () => _canAnimate = true;
        _endAlarm = () => _canAnimateLoss = true;
        Clicked = OnElementClicked;
    }

    public StatusTextStatus CurrentStatus { get; private set; }

    public bool IsSuccess => CurrentStatus == StatusTextStatus.Completed;

    public LevelChallengeType Type { get; private set; }

    public string ProgressText => Value.Text;

    /// <summary>Keys are for riding on.</summary>
    protected override bool IsSelectable => false;

    /// <param name="min">The value of an empty bar.</param>
    /// <param name="max">That of a full one.</param>
    /// <param name="picture">Takes the place of the kind's own.</param>
    public void Init(float min, float max, LevelChallengeType type, Texture? picture = null)
    {
        (_min, _max, Type) = (min, max, type);
        if (GameData.Instance?.LevelChallengeAssetLibrary.GetData(type) is { } kind)
        {
            Title.Text = kind.Title;
            if ((picture ?? kind.Sprite) is { } shown) SetPicture(shown);
            else SetIcon(kind.Icon);
        }

        _doneEffect?.Stop(clears: true);
        SetStatusText(StatusTextStatus.Inactive);
    }

    /// <summary>From red over gold to green.</summary>
    public void SetSlider(float value)
    {
        float part = _max > _min ? Numbers.Clamp01((value - _min) / (_max - _min)) : 1f;
        if (GameData.Instance?.UIColors is not { } colours) return;
        Colour colour = part <= 0.5f ? Colour.Lerp(colours.NegativeColor, colours.Coins, 2f * part) : Colour.Lerp(colours.Coins, colours.PositiveColor, 2f * part - 1f);
        Fill(part, colour);
    }

    public void SetText(ReadOnlySpan<char> text) => Value.Write(text);

    /// <summary>So much out of so much.</summary>
    public void SetText(int done, int goal)
    {
        Span<char> text = stackalloc char[32];
        text.TryWrite($"{done} / {goal}", out int length);
        Value.Write(text[..length]);
    }

    /// <param name="tenths">Of a second. Whole ones, or else fractions would show a tenth too little.</param>
    public void SetTime(int tenths)
    {
        Span<char> text = stackalloc char[16];
        Value.Write(text[..Times.Write(TimeSpan.FromMilliseconds(100L * tenths), text)]);
    }

    public void SetStatusText(StatusTextStatus status)
    {
        CurrentStatus = status;
        bool isShown = status != StatusTextStatus.Inactive;
        _status.IsActiveItself = isShown;
        Value.IsActiveItself = !isShown && HasBar;
        if (GameData.Instance?.UIColors is not { } colours) return;
        Colour colour = IsSuccess ? colours.PositiveColor : colours.NegativeColor;
        Tint = isShown ? colour : colours.Coins;
        if (!isShown) return;
        _status.Text = IsSuccess ? "Completed" : "Failed";
        _status.Colour = colour;
    }

    /// <summary>The rider has gained something. Pulses never overlap.</summary>
    public void Win()
    {
        if (!_canAnimate) return;
        _canAnimate = false;
        _pulseId = Pulse(TweenAnimator.Type.Win, _endPulse);
    }

    /// <summary>The rider has lost something, or is about to.</summary>
    public void Lose()
    {
        if (!_canAnimate || !_canAnimateLoss) return;
        _canAnimateLoss = false;
        _alarmId = Pulse(TweenAnimator.Type.Lose, _endAlarm);
    }

    public void ChallengeDone()
    {
        Play(TweenAnimator.Type.Custom, ChallengeRowMotions.Complete);
        SetStatusText(StatusTextStatus.Completed);
        PlayDoneEffect();
        SoundController.Instance?.PlayChallengeCompletedSound();
    }

    /// <param name="delayIndex">How many rows come before it.</param>
    public void Appear(int delayIndex)
    {
        World!.Tweens.Cancel(_pulseId);
        World.Tweens.Cancel(_alarmId);
        (_canAnimate, _canAnimateLoss) = (false, true);
        Play(TweenAnimator.Type.Hide);
        _appearing = CoroutineRunner.StopAndRun(_appearing, AppearLater(delayIndex));
    }

    /// <summary>Whoever takes the row away calls this.</summary>
    public void StopAppearing()
    {
        CoroutineRunner.Stop(_appearing);
        _appearing = null;
    }

    /// <summary>There is no progress to tell.</summary>
    public void ShowOnlyIcon() => HasBar = Value.IsActiveItself = false;

    /// <summary>Tells what the rules of this ride mean. Nobody reads while riding.</summary>
    public void OnElementClicked()
    {
        if (LevelController.Instance is { IsGameRunning: true, PlayerBike.IsAlive: true }) return;
        ChallengeLegendUI.Open([.. LevelChallengeController.GetActiveChallenges().Select(static challenge => challenge.Type)]);
        InGameUIController.Instance?.FocusMainButton();
    }

    protected override void OnEnabled()
    {
        _run = LevelController.Instance;
        _run?.OnCheckpointActivated += OnCheckpoint;
    }

    protected override void OnDisabled()
    {
        _run?.OnCheckpointActivated -= OnCheckpoint;
        _doneEffect?.Stop(clears: true);
    }

    private static Shape MakeGlow(Colour colour) => new(Ground with { Fill = colour }) { Place = Place.Fill(), IsTouchTarget = false, Alpha = 0f };

    private IEnumerator AppearLater(int delayIndex)
    {
        yield return null;

        // Behind the loading screen nobody would see it.
        while (!IsActive || ILevels.Current is { IsReady: false }) yield return null;
        yield return Wait.RealSeconds(delayIndex * SecondsApart);
        _animator.Play(TweenAnimator.Type.Appear);
        yield return Wait.RealSeconds(_animator.GetDuration(TweenAnimator.Type.Appear));
        _canAnimate = true;
    }

    private int Pulse(TweenAnimator.Type type, Action ended)
    {
        Play(type);
        return World!.Tweens.Call(_animator.GetDuration(type), ended).InRealTime().Id;
    }

    /// <summary>Whatever is cut short leaves neither colour nor size behind.</summary>
    private void Play(TweenAnimator.Type type, string customType = "")
    {
        _animator.Play(TweenAnimator.Type.Idle);
        _animator.Play(type, customType);
    }

    /// <summary>Most rides end without it.</summary>
    private void PlayDoneEffect()
    {
        if (World is not { } world) return;
        if (_doneEffect is null)
        {
            _doneEffect = new ParticleImage(world.Assets.Load<Template>("effects/confetti.json")) { Place = Place.Left(43f, 0f, 0f), IsTouchable = false, UnitsPerMetre = 40f };
            Children.Add(_doneEffect);
        }

        _doneEffect.Play();
    }

    private void OnCheckpoint() => _animator.Play(TweenAnimator.Type.Idle);

    public enum StatusTextStatus
    {
        Inactive = 0,

        /// <summary>It has cost the rider his life.</summary>
        Failed = 1,
        Completed = 2,
    }
}
