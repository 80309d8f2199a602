using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>A control on the screen: what of it is seen, the area that takes fingers, and whether it is held.</summary>
internal sealed class ScreenControl
{
    /// <param name="icon">What it shows.</param>
    /// <param name="middle">Of what is seen, in shares of the screen.</param>
    /// <param name="areaMin">Lower left corner of the area for fingers, in shares of the screen. It may reach beyond.</param>
    /// <param name="areaMax">Its upper right corner.</param>
    /// <param name="size">1 is the common one.</param>
    public ScreenControl(string icon, Vector2 middle, Vector2 areaMin, Vector2 areaMax, float size = 1f)
    {
        Button = new GameOnUIButton(icon, size)
        {
            Place = new Place { AnchorMin = middle, AnchorMax = middle, Pivot = Spot.Centre, SizeDelta = new Vector2(GameOnUIButton.Diameter * size) },
        };
        Area = new UIElement("area") { Place = new Place { AnchorMin = areaMin, AnchorMax = areaMax, Pivot = Spot.Centre } };
    }

    public GameOnUIButton Button { get; }

    public UIElement Area { get; }

    public bool IsDown { get; set; }

    /// <summary>The frame in which it last went down.</summary>
    public long DownFrame { get; set; } = -1;

    /// <summary>A finger was on it when it was last looked at.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Held mouse buttons count as fingers. What can't be seen has none.</summary>
    public bool HasFinger(InputSystem input, InputManager? manager)
    {
        if (!Area.IsActive || !Button.IsActive) return false;
        foreach (Touch touch in input.Touches)
        {
            if (touch.IsDown && Area.Rect.Contains(touch.Position)) return true;
        }

        return manager is not null && manager.TryGetHeldMousePosition(out Vector2 position) && Area.Rect.Contains(position);
    }
}
