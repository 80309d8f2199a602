using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.InGame.Layout;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>A control on the screen: what of it is seen, the area that takes fingers, and whether it is held.</summary>
internal sealed class ScreenControl
{
    /// <param name="icon">What it shows.</param>
    public ScreenControl(string icon, InGameUIPostitionController.InputType kind)
    {
        Button = new GameOnUIButton(icon) { Place = Place.Centre(GameOnUIButton.Diameter, GameOnUIButton.Diameter) };
        Seen = new DraggableResizableUI(kind, isHitbox: false) { Children = { Button } };
        Area = new DraggableResizableUI(kind, isHitbox: true);
    }

    /// <summary>What is seen of it, where the player wants it.</summary>
    public DraggableResizableUI Seen { get; }

    public GameOnUIButton Button { get; }

    /// <summary>What takes fingers.</summary>
    public DraggableResizableUI Area { get; }

    public bool IsDown { get; set; }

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
