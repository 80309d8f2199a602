using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Framework;

/// <summary>One window over a dimmed world. It shows a question or a panel, and is used again for others once it is closed.</summary>
public sealed class GenericPopupUI : UIElement
{
    private const float AppearSeconds = 0.2f;
    private const float HideSeconds = 0.13f;

    /// <summary>It swings a little longer than it takes to open.</summary>
    private const float SwingSeconds = 0.24f;

    private const float SizeBefore = 0.85f;
    private const float SizeAfter = 0.94f;

    /// <summary>Takes the place of a window's ground.</summary>
    private static readonly ShapeStyle Clear = Surfaces.Plain(Colour.Clear, 0f);
    private static readonly ShapeStyle Night = new() { Top = Palette.Ink7, Bottom = Palette.Ink9 };

    private readonly Shape _dim = new(Surfaces.Dim) { Place = Place.Fill(-LayoutBox.Reach, -LayoutBox.ReachAbove, -LayoutBox.Reach) };
    private readonly PopupBody _body;
    private readonly Action<float> _setDim;
    private readonly Action<float> _setAppearing;
    private readonly Action<float> _setHiding;
    private Action? _onOpened;
    private UIElement? _lastSelected;
    private BaseCustomContent? _content;
    private bool _closesFromBackground;
    private bool _isInputConsumed;
    private long _firstFrame;
    private int? _openTweenId;
    private int? _closeTweenId;
    private int? _dimTweenId;
    private int? _bodyTweenId;

    public GenericPopupUI()
        : base("Generic Popup")
    {
        Place = Place.Fill();
        IsActiveItself = false;
        _body = new PopupBody(OnLeftClicked, OnMiddleClicked, OnRightClicked, OnCloseClicked);
        _dim.Events.Clicked = _ => OnBackgroundClicked();
        Events.Pressed = _ => KeepFocus();
        SizeChanged += _body.Fit;
        _setDim = SetDim;
        _setAppearing = value => _body.Pose(float.Lerp(SizeBefore, 1f, value), value.Clamp01());
        _setHiding = value => _body.Pose(float.Lerp(1f, SizeAfter, value), 1f - value);
        Children.Add([_dim, _body]);
    }

    public static Vector2 DefaultWindowSizePercentage => new(0.4f, 0.6f);

    /// <summary>The question that it shows, if it shows one.</summary>
    public Confirmable? Confirmable { get; private set; }

    /// <summary>The settings of the panel that it shows, if it shows one.</summary>
    public CustomContentSettings? CustomContentSettings { get; private set; }

    public State CurrentState { get; private set; } = State.Closed;

    public bool ClosedOrClosing => CurrentState is State.Closing or State.Closed;

    public bool Transitioning => CurrentState is State.Opening or State.Closing;

    /// <summary>False while another popup covers it.</summary>
    public bool IsVisible { get; private set; }

    public void OpenConfirmable(Confirmable confirmable, Action? onOpened)
    {
        (Confirmable, CustomContentSettings, _content) = (confirmable, null, null);

        // A press beside a question is no answer to it.
        _closesFromBackground = false;
        _dim.Style = Surfaces.Dim;
        _body.Show(confirmable);
        Open(onOpened);
    }

    /// <param name="content">A new panel of those settings.</param>
    /// <param name="overrideTitle">Takes the place of the settings' title, unless it is empty.</param>
    public void OpenCustomContent(CustomContentSettings settings, BaseCustomContent content, string? overrideTitle, Action? onOpened)
    {
        (Confirmable, CustomContentSettings, _content) = (null, settings, content);
        _closesFromBackground = settings.CloseFromBackground;
        _dim.Style = settings.ShowsWorld && !settings.DimsWorld ? Clear : settings is { Style: Style.Screen, ShowsWorld: false } ? Night : Surfaces.Dim;
        _body.Show(settings, content, overrideTitle.IsNullOrEmpty() ? settings.Title : overrideTitle);
        Open(onOpened);
    }

    /// <summary>Makes room for another popup. It stays open.</summary>
    public void Hide()
    {
        if (!IsVisible) return;
        _lastSelected = World!.UI.Selected is { } selected && selected.IsWithin(this) ? selected : null;
        Disappear();
    }

    /// <summary>Takes its place again once nothing covers it any more.</summary>
    public void Show()
    {
        if (IsVisible) return;
        Appear(_lastSelected);
        _content?.OnShow();
    }

    /// <param name="closedFromCustomContent">The panel closes itself, and needn't be told.</param>
    public void Close(bool instant, bool closedFromCustomContent, Action<GenericPopupUI>? onClosed)
    {
        if (ClosedOrClosing)
        {
            D.LogWarning($"[{nameof(GenericPopupUI)}] Trying to close a popup with currentState: {CurrentState}, abort", this);
            return;
        }

        World!.Tweens.Cancel(_openTweenId);
        CurrentState = State.Closing;
        if (instant)
        {
            EndClosing(onClosed);
            return;
        }

        Disappear();
        _closeTweenId = World.Tweens.Call(HideSeconds, () => EndClosing(onClosed)).InRealTime().Id;
        if (!closedFromCustomContent) _content?.OnClose();
    }

    /// <summary>Whether a press still counts. It uses up the only one that does: each opening has one answer.</summary>
    public bool CanAcceptInput()
    {
        if (_isInputConsumed || ClosedOrClosing) return false;
        _isInputConsumed = true;
        return true;
    }

    internal bool IsShowing(BaseCustomContent content) => _content == content && !ClosedOrClosing;

    /// <summary>The player wants to go back. What has opened in this very frame isn't meant by that.</summary>
    internal void Decline()
    {
        if (_body.CanBeClosed && _firstFrame != World!.Clock.FrameCount) OnCloseClicked();
    }

    private void OnRightClicked() => Answer(static asked => asked.OnRightBClicked());

    private void OnLeftClicked() => Answer(static asked => asked.OnLeftBClicked());

    private void OnMiddleClicked() => Answer(static asked => asked.OnMiddleBClicked());

    private void OnBackgroundClicked()
    {
        if (_closesFromBackground) OnCloseClicked();
    }

    private void OnCloseClicked()
    {
        // Without any button it is up to others to close it.
        if (Confirmable is { HasAnyButton: false }) return;
        if (Answer(static asked => asked.OnCloseBClicked())) SoundController.Instance?.PlayUiSound(UISoundType.Button);
    }

    /// <summary>
    /// Closes before it answers, so that a popup which the answer opens comes after this one and not on top of it. False if it had its answer.
    /// </summary>
    private bool Answer(Action<Confirmable> answer)
    {
        if (!CanAcceptInput()) return false;
        Confirmable? asked = Confirmable;
        PopupController.Instance?.EnqueueRequest(new CloseTopRequest(InstantClose: false, FromCustomContent: false, this));
        EndOpening();
        if (asked is not null) answer(asked);
        return true;
    }

    /// <summary>What lets the world shine through hides the screens before it.</summary>
    private void SetDim(float value)
    {
        _dim.Alpha = value;
        if (CustomContentSettings is { ShowsWorld: true }) Callbacks.Raise(PopupController.Instance?.ScreensFaded, 1f - value, this);
    }

    private void Open(Action? onOpened)
    {
        World!.Tweens.Cancel(_closeTweenId);
        World.Tweens.Cancel(_openTweenId);
        _isInputConsumed = false;
        _onOpened = onOpened;
        _firstFrame = World.Clock.FrameCount;
        CurrentState = State.Opening;
        Appear(selected: null);
        _openTweenId = World.Tweens.Call(AppearSeconds, EndOpening).InRealTime().Id;
    }

    /// <summary>A press beside the buttons leaves the keys something to press.</summary>
    private void KeepFocus()
    {
        if (World!.UI.Selected is null) World.UI.Select(_body.Main);
    }

    /// <summary>When its time has passed, or as soon as the player has answered.</summary>
    private void EndOpening()
    {
        if (CurrentState != State.Opening) return;
        World!.Tweens.Cancel(_openTweenId);
        CurrentState = State.Opened;
        _onOpened?.Invoke();
    }

    private void EndClosing(Action<GenericPopupUI>? onClosed)
    {
        World!.Tweens.Cancel(_dimTweenId);
        World.Tweens.Cancel(_bodyTweenId);
        CurrentState = State.Closed;
        SetDim(0f);
        IsVisible = IsActiveItself = false;
        _content?.OnClosed();
        onClosed?.Invoke(this);
    }

    private void Appear(UIElement? selected)
    {
        IsVisible = IsActiveItself = IsInteractable = true;
        Run(ref _dimTweenId, _setDim, 0f, 1f, AppearSeconds, Easing.Linear, () => _content?.OnShowAnimationComplete());
        Run(ref _bodyTweenId, _setAppearing, 0f, 1f, SwingSeconds, Easing.EaseOutBack);

        // Keys must not press what lies beneath.
        World!.UI.Select(selected.OrNull() ?? _body.Main);
    }

    private void Disappear()
    {
        IsVisible = IsInteractable = false;
        Run(ref _dimTweenId, _setDim, 1f, 0f, HideSeconds, Easing.Linear, () => IsActiveItself = false);
        Run(ref _bodyTweenId, _setHiding, 0f, 1f, HideSeconds, Easing.EaseInCubic);
    }

    private void Run(ref int? id, Action<float> set, float from, float to, float seconds, Easing easing, Action? completed = null)
    {
        World!.Tweens.Cancel(id);
        set(from);
        Engine.Animation.Tween tween = World.Tweens.Run(from, to, seconds, set).With(easing).InRealTime();
        if (completed is not null) tween.OnComplete(completed);
        id = tween.Id;
    }

    public enum State
    {
        Opening = 0,

        /// <summary>Also while another one covers it.</summary>
        Opened = 1,
        Closing = 2,
        Closed = 3,
    }

    public enum Style
    {
        Default = 0,

        /// <summary>Glitters, and its title shines.</summary>
        Reward = 1,

        /// <summary>Fills the screen, without a window around it.</summary>
        Screen = 2,
    }
}
