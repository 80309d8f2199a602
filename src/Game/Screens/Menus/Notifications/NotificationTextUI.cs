using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Menus.Friends;

namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>A banner with a picture and a text. It slides in from the right; on phones held upright it comes from above.</summary>
public sealed class NotificationTextUI : NotificationBaseUI
{
    private const float Width = 707f;
    private const float Height = 118f;

    /// <summary>In a window that is less high for its width, the tabs leave a wide page, whose name stands where the banner would lie.</summary>
    private const float LeastUprightShape = 1.13f;

    private static readonly ShapeStyle Dark = new() { Top = Palette.Ink7, Bottom = Palette.Ink8, Corners = new Vector4(26f, 0f, 0f, 26f), Lean = Surfaces.Lean };
    private static readonly ShapeStyle Gold = Dark with { Top = Colour.FromHex("#FFD65C"), Bottom = Colour.FromHex("#FFB01F") };

    private readonly Label _text = new("", TextStyles.Title with { Size = 38f, LeastSize = 26f, MostLines = 2 }) { Place = Place.Fill(146f, 0f, LayoutBox.Reach + 84f) };
    private readonly IconImage _icon;
    private readonly RiderFace _face = new() { Place = Place.Left(34f, 88f, 88f) };
    private bool _isUpright;

    /// <param name="isGain">It tells of something that the player has won.</param>
    public NotificationTextUI(string icon, bool isGain)
        : base("banner")
    {
        _text.Colour = isGain ? Palette.Ink8 : Colour.White;
        _icon = new IconImage(icon, 70f) { Place = Place.Left(48f, 70f, 70f), Colour = isGain ? Palette.Ink8 : Palette.Sun };

        // No button: it comes and goes, and keys must not get lost on it.
        var close = new UIElement("close") { Place = Place.Right(LayoutBox.Reach, 110f, Height), IsTouchTarget = true, Children = { new IconImage("Cross", 38f) { Place = Place.Centre(38f, 38f), Colour = isGain ? Palette.Ink8 : Palette.Mist } } };
        close.Events.Clicked = _ => EndNotification();
        Children.Add([new Shape(isGain ? Gold : Dark) { Place = Place.Fill() }, _icon, _face, _text, close]);
        IsTouchTarget = true;
        Events.Clicked = _ => OnCloseButtonPressed();
    }

    public override void StartNotification(Notification notification)
    {
        _isUpright = Canvas is { Rect.Size: var screen } && screen.Y > LeastUprightShape * screen.X;
        Place = _isUpright ? Place.AlongTop(Height, 0f, 0f, -LayoutBox.Reach) : Place.TopRight(-LayoutBox.Reach, 0f, Width + LayoutBox.Reach, Height);
        _text.Text = notification.GeneralTextString;
        _face.IsActiveItself = notification.Rider is not null;
        _icon.IsActiveItself = notification.Rider is null;
        if (notification.Rider is { } rider) _face.Show(rider.Items, rider.IsMale);
        base.StartNotification(notification);
    }

    protected override void Appear(float way) => Hide(1f - way);

    protected override void Hide(float way)
    {
        Alpha = _isUpright ? 1f - way : 1f;
        Rect.AnchoredPosition = _isUpright
            ? new Vector2(Rect.AnchoredPosition.X, (Height + 20f) * way - Height * 0.5f)
            : new Vector2(LayoutBox.Reach + (Width + 20f) * way, Rect.AnchoredPosition.Y);
    }
}
