using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>A banner with an icon and a text, which slides in from the right.</summary>
public sealed class NotificationTextUI : NotificationBaseUI
{
    private const float Width = 707f;
    private const float Height = 118f;
    private const float AppearSeconds = 0.3f;
    private const float HideSeconds = 0.2f;

    /// <summary>Seconds until the next banner may come.</summary>
    private const float Pause = 1f;

    private const float PauseAfterPress = 1.5f;

    private static readonly ShapeStyle Dark = new() { Top = Palette.Ink7, Bottom = Palette.Ink8, Corners = new Vector4(26f, 0f, 0f, 26f), Lean = Surfaces.Lean };
    private static readonly ShapeStyle Gold = Dark with { Top = Colour.FromHex("#FFD65C"), Bottom = Colour.FromHex("#FFB01F") };

    private readonly Label _text = new("", TextStyles.Title with { Size = 38f, LeastSize = 26f, MostLines = 2 }) { Place = Place.Fill(146f, 0f, LayoutBox.Reach + 84f) };
    private readonly Action<float> _pose;
    private int? _endId;
    private bool _hasEnded;

    /// <param name="isGain">It tells of something that the player has won.</param>
    public NotificationTextUI(string icon, bool isGain)
        : base("banner")
    {
        Place = Place.TopRight(-LayoutBox.Reach, 0f, Width + LayoutBox.Reach, Height);
        _pose = way => Rect.AnchoredPosition = new Vector2(LayoutBox.Reach + (Width + 20f) * way, Rect.AnchoredPosition.Y);
        _text.Colour = isGain ? Palette.Ink8 : Colour.White;

        // No button: it comes and goes, and keys must not get lost on it.
        var close = new UIElement("close") { Place = Place.Right(LayoutBox.Reach, 110f, Height), IsTouchTarget = true, Children = { new IconImage("Cross", 38f) { Place = Place.Centre(38f, 38f), Colour = isGain ? Palette.Ink8 : Palette.Mist } } };
        close.Events.Clicked = _ => EndNotification();
        Children.Add(
        [
            new Shape(isGain ? Gold : Dark) { Place = Place.Fill() },
            new IconImage(icon, 70f) { Place = Place.Left(48f, 70f, 70f), Colour = isGain ? Palette.Ink8 : Palette.Sun },
            _text,
            close,
        ]);
        IsTouchTarget = true;
        Events.Clicked = _ => OnCloseButtonPressed();
    }

    public override void StartNotification(Notification notification)
    {
        base.StartNotification(notification);
        _text.Text = notification.GeneralTextString;
        _pose(1f);
        World!.Tweens.Run(1f, 0f, AppearSeconds, _pose).With(Easing.EaseOutCubic).InRealTime();
        _endId = World.Tweens.Call(AppearSeconds + notification.NotificationVisibleAfterFinishing, () =>
        {
            _endId = null;
            EndNotification();
        }).InRealTime().Id;
    }

    public override void EndNotification()
    {
        if (_hasEnded || World is not { } world) return;
        _hasEnded = true;
        float pause = _endId is null ? Pause : PauseAfterPress;
        world.Tweens.Cancel(_endId);
        world.Tweens.Run(0f, 1f, HideSeconds, _pose).With(Easing.EaseInCubic).InRealTime();

        // It may be switched off by now, and the next one must come all the same.
        world.Tweens.Call(pause, () =>
        {
            if (RespectsQueue) NotificationCenterUI.Instance?.OnNotificationFinished();
            Destroy();
        }).InRealTime();
    }
}
