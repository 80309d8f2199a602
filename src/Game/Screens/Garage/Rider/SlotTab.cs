/*
 * Paints a tab that runs the given action when it is pressed. A press leaves IsOn alone: whoever
 * holds the tab sets it, and Paint reads it in each pass to choose the ground and the icon's
 * colour.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>A leaning tab with an icon. The one that is open is light.</summary>
public class SlotTab : Control
{
    private static readonly ShapeStyle Ground = Surfaces.Plain(Palette.Ink9, 24f) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle Light = Surfaces.Plate with { Corners = new Vector4(24f) };

    private readonly Icon? _icon;
    private readonly Action _open;

    public SlotTab(Icon? icon, Action open)
        : base("tab")
    {
        (_icon, _open) = (icon, open);
        (FocusCorners, FocusLean) = (Ground.Corners, Surfaces.Lean);
    }

    public bool IsOn { get; set; }

    protected override void OnClicked()
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        _open();
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        painter.Shape(Rect.Area, IsOn ? Light : Ground);
        Vector2 centre = Rect.Area.Centre;
        // Being open comes before hovering: the light ground keeps its dark icon, and only a
        // closed tab turns its icon white under the pointer.
        Colour colour = IsOn ? Palette.Ink8 : IsHovered ? Colour.White : Palette.Mist;
        if (_icon is not null) painter.Icon(_icon, new Rectangle(centre.X - 35f, centre.Y - 35f, 70f, 70f), colour);
    }
}
