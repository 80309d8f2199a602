/*
 * Shows the current trick with its count or metres, and on landing swaps this for a summary of the
 * whole combo with its points. OnTrickAdded makes the element appear or updates it, OnLanding
 * starts the celebration, and OnCelebrationFinished hides it and clears the state for the next
 * combo. A landing that comes during the first growth is remembered and celebrated once
 * OnAppearFinished runs. Growing and leaving share _motionId, so one replaces the other, while a
 * second timer keeps the metres large during a wheelie.
 */
using System.Numerics;
using System.Text;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.InGame;

/// <summary>Shows a combo of tricks as it grows, and celebrates it when the bike lands.</summary>
public sealed class TrickNotificationUI : UIElement
{
    public const float Height = 190f;
    public const float Top = 226f;
    public const float Edge = 70f;

    private const float AppearSeconds = 0.18f;
    private const float StaySeconds = 0.9f;
    private const float LeaveSeconds = 0.22f;
    private const float FirstSize = 1.6f;
    private const float RiseOnLeaving = 40f;
    private const float MostPitch = 1.5f;

    /// <summary>Seconds without a further metre after which a wheelie is over.</summary>
    private const float WheelieStop = 0.5f;

    private const float WheelieSize = 1.18f;

    private static readonly TextStyle Words =
        TextStyles.Big with { Size = 92f, Lean = Surfaces.Lean, Wraps = false, ShadowDrop = 7f, Shadow = Palette.Ink8 };

    private readonly Label _trickText = new("", Words);
    private readonly Label _multiplierText = new("", Words) { Colour = Palette.Sun };
    private readonly UIElement _words;

    /// <summary>A long combo is written smaller.</summary>
    private readonly Label _summary = new("", Words with { LeastSize = 30f, Alignment = TextAlignment.Centre }) { Place = Place.AlongTop(104f) };
    private readonly Label _rewardText = new("", TextStyles.Title with { Size = 34f, Wraps = false });
    private readonly Action<float> _grow;
    private readonly Action<float> _leave;
    private bool _isCelebrating;
    private bool _hasAppeared;
    /// <summary>
    /// Set when the bike lands before the words have finished growing; OnAppearFinished then
    /// celebrates in place of OnLanding.
    /// </summary>
    private bool _forceCeremonyAfterAppear;
    private TrickTypes _lastTrick = TrickTypes.NONE;
    private int _trickCount;
    private int _shownValue;
    private int? _motionId;
    /// <summary>
    /// Not null for as long as a check for the wheelie's end is pending, which is also when the
    /// metres stand large.
    /// </summary>
    private int? _wheelieStopId;
    private double _lastMetre;

    public TrickNotificationUI()
        : base("trick")
    {
        _grow = size => Rect.LocalScale = new Vector3(size, size, 1f);
        _leave = way =>
        {
            Alpha = 1f - way;
            Rect.AnchoredPosition = new Vector2(0f, StartHeight + RiseOnLeaving * way);
        };
        IsTouchable = false;
        IsActiveItself = false;
        StandIn(Place.AlongTop(Height, Top, Edge, Edge));
        _words = new UIElement("words") { Place = Place.Top(0f), Layout = new RowLayout(30f), Children = { _trickText, _multiplierText } };
        Children.Add(
        [
            _words,
            _summary,
            new Shape(Surfaces.Tag) { Place = Place.Top(116f, null, 56f), Layout = new RowLayout { Padding = new Insets(28f, 0f, 28f, 0f) }, Children = { _rewardText } },
        ]);
    }

    /// <summary>What it shows. The run counts it.</summary>
    public TrickCombo Combo { get; private set; } = new();

    private float StartHeight { get; set; }

    /// <summary>For rides that have something else in its usual place.</summary>
    public void StandIn(Place room)
    {
        Place = room;
        // Read back after Place is set, because _leave moves the element relative to this height
        // and must return it there at 0.
        StartHeight = Rect.AnchoredPosition.Y;
    }

    /// <param name="combo">It has just grown.</param>
    /// <param name="type">What the rider does.</param>
    public void OnTrickAdded(TrickCombo combo, TrickTypes type)
    {
        // The summary is already written and on its way out, so tricks made meanwhile are neither
        // shown nor taken into Combo.
        if (_isCelebrating) return;
        Combo = combo;
        if (!Combo.Qualifies(type)) return;

        // Each flip counts as new, even one of the same kind, and so sounds and grows again.
        // Further metres of the same wheelie only change the number.
        bool isNew = TrickCombo.IsFlip(type) || type != _lastTrick;
        SetTrickTextToSingle(type, isNew);
        // The pitch climbs by 0.1 with each new trick: 1 for the first, 1.1 for the second, and
        // 1.5 from the sixth on. Landing starts it over.
        if (isNew) SoundController.Instance?.PlayTrickMultiplierSound(MathF.Min(1f + 0.1f * _trickCount++, MostPitch));
        _lastTrick = type;
        if (!IsActiveItself) Appear();
        else if (isNew && _hasAppeared) Grow(null);
        if (!TrickCombo.IsFlip(type)) KeepWheelieUp();
        else StopWheelie();
    }

    /// <summary>Ends the combo. Answers whether there was one to celebrate.</summary>
    public bool OnLanding()
    {
        _trickCount = 0;
        if (!IsActiveItself || _isCelebrating) return false;
        if (_hasAppeared) Celebrate();
        else _forceCeremonyAfterAppear = true;
        return true;
    }

    public void OnAppearFinished()
    {
        _hasAppeared = true;
        if (_forceCeremonyAfterAppear) Celebrate();
    }

    public void OnCelebrationFinished()
    {
        World?.Tweens.Cancel(_motionId);
        StopWheelie();
        IsActiveItself = _isCelebrating = _forceCeremonyAfterAppear = false;
        // With no last trick, the next one counts as new even if it is of the same kind as before.
        _lastTrick = TrickTypes.NONE;
        _trickCount = 0;
    }

    /// <summary>The metres stand large for as long as there are more of them.</summary>
    private void KeepWheelieUp()
    {
        _lastMetre = World!.Clock.Time;
        // Further metres only move _lastMetre. The pending check works out the rest by itself, so
        // no timer is started for each metre.
        if (_wheelieStopId is not null) return;
        SetMultiplierSize(WheelieSize);
        _wheelieStopId = World.Tweens.Call(WheelieStop, StopWheelieAfterDelay).Id;
    }

    private void StopWheelieAfterDelay()
    {
        // If the last metre came 0.3 s after the timer started, the check at 0.5 s finds 0.3 s
        // left and calls itself again for then. Rests of up to 0.01 s count as over, which avoids
        // a string of tiny waits.
        float left = WheelieStop - (float)(World!.Clock.Time - _lastMetre);
        if (left > 0.01f) _wheelieStopId = World.Tweens.Call(left, StopWheelieAfterDelay).Id;
        else StopWheelie();
    }

    private void StopWheelie()
    {
        World?.Tweens.Cancel(_wheelieStopId);
        _wheelieStopId = null;
        SetMultiplierSize(1f);
    }

    private void SetMultiplierSize(float size) => _multiplierText.Rect.LocalScale = new Vector3(size, size, 1f);

    private void Appear()
    {
        _hasAppeared = false;
        _rewardText.Text = "+ 0 EXP";
        ShowSummary(false);
        // Undoes the end of the last celebration, which left the element transparent and shifted.
        _leave(0f);
        IsActiveItself = true;
        Grow(OnAppearFinished);
    }

    private void Grow(Action? arrived)
    {
        World!.Tweens.Cancel(_motionId);
        Tween growth = World.Tweens.Run(FirstSize, 1f, AppearSeconds, _grow).With(Easing.EaseOutCubic);
        if (arrived is not null) growth = growth.OnComplete(arrived);
        _motionId = growth.Id;
    }

    private void Celebrate()
    {
        _forceCeremonyAfterAppear = false;
        _isCelebrating = true;
        StopWheelie();
        _summary.Text = DescribeAll();
        ShowSummary(true);
        _rewardText.Text = $"+ {Combo.GetTotals()[^1].Points} EXP";
        SoundController.Instance?.PlayTrickOverSound();
        World!.Tweens.Cancel(_motionId);
        // A growth cancelled on its way would leave the element too large for the summary.
        _grow(1f);
        // It stays for 0.9 s and leaves within 0.22 s, so the next combo can be shown about 1.12 s
        // after this.
        _motionId = World.Tweens.Run(0f, 1f, LeaveSeconds, _leave).After(StaySeconds).With(Easing.EaseInCubic).OnComplete(OnCelebrationFinished).Id;
    }

    /// <summary>
    /// Sets both in one go, so that exactly one of the words and the summary is active.
    /// </summary>
    private void ShowSummary(bool isShown) => _words.IsActiveItself = !(_summary.IsActiveItself = isShown);

    private string DescribeAll()
    {
        var text = new StringBuilder();
        // Relies on NONE coming after all real kinds in the enum; a kind placed behind it would be
        // left out of the summary.
        for (TrickTypes type = 0; type < TrickTypes.NONE; type++)
        {
            if (!Combo.Qualifies(type)) continue;
            text.Append($"{MathF.Round(Combo[type])}").Append(TrickCombo.IsFlip(type) ? " X " : "m ").Append(type).Append(' ');
        }

        return text.ToString().TrimEnd();
    }

    /// <summary>A long wheelie writes only when it has gained a whole metre.</summary>
    private void SetTrickTextToSingle(TrickTypes type, bool isNew)
    {
        int value = (int)MathF.Round(Combo[type]);
        // A new trick is written even if its number equals the one shown, since its name or unit
        // may differ.
        if (!isNew && value == _shownValue) return;
        _shownValue = value;
        if (isNew) _trickText.Text = type.ToString();
        _multiplierText.Text = TrickCombo.IsFlip(type) ? $"<size=50>x</size>{value}" : $"{value}<size=50>m</size>";
    }
}
