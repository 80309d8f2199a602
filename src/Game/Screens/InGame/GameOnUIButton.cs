/*
 * Draws a round control in two looks, stacked on each other, of which one is active at a time. The
 * owner reports presses through TogglePressEvent.
 */
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame;

/// <summary>How one of the controls on the screen looks: free, or under a thumb. It takes no touches itself.</summary>
public sealed class GameOnUIButton : UIElement
{
    /// <summary>At a size of 100 %.</summary>
    public const float Diameter = 176f;

    private const float IconShare = 0.52f;

    private readonly Shape _free;
    private readonly Shape _pressed;
    private readonly IconImage _freeIcon;
    private readonly IconImage _pressedIcon;

    public GameOnUIButton(string icon, float size = 1f)
        : base(icon)
    {
        // The size sets only the icons and the corner radius. Both shapes fill the element, so its
        // owner has to give it a Place that matches, 176 across at a size of 1.
        float diameter = Diameter * size;
        OriginalIconSprite = Icons.Find(icon);
        _freeIcon = new IconImage(icon, diameter * IconShare) { Place = Place.Centre(), Colour = Palette.Cream };
        _pressedIcon = new IconImage(icon, diameter * IconShare) { Place = Place.Centre(), Colour = Palette.Flame };
        _free = new Shape(Surfaces.Plain(Palette.Ink9.WithAlpha(0.5f), diameter * 0.5f) with { Edge = Palette.Cream.WithAlpha(0.85f), EdgeWidth = 5f })
        {
            Place = Place.Fill(),
            Children = { _freeIcon },
        };
        _pressed = new Shape(Surfaces.Plain(Palette.Cream, diameter * 0.5f) with { Shadow = Palette.Cream.WithAlpha(0.35f), ShadowGrowth = 20f })
        {
            Place = Place.Fill(),
            IsActiveItself = false,
            Children = { _pressedIcon },
        };
        IsTouchable = false;
        Children.Add([_free, _pressed]);
    }

    /// <summary>
    /// Stays as it was built when SetCurrentIcon changes the picture, so the first icon can be put
    /// back.
    /// </summary>
    public Icon? OriginalIconSprite { get; }

    public void TogglePressEvent(bool isPressed)
    {
        _pressed.IsActiveItself = isPressed;
        _free.IsActiveItself = !isPressed;
    }

    /// <summary>
    /// Changes both looks together, so that a press doesn't bring back the former icon.
    /// </summary>
    public void SetCurrentIcon(Icon? icon) => _freeIcon.Icon = _pressedIcon.Icon = icon;
}
