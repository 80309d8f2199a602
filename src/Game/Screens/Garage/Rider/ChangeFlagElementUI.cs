/*
 * Draws one flag of the picker's list and reports a press on it. The row keeps no mark of being
 * chosen: Paint compares its flag with the picker's CurrentFlag, so the ring moves to another row
 * without any row being told.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>A flag among all others. A press makes it the player's.</summary>
public sealed class ChangeFlagElementUI : ListRow<Texture>
{
    private const float Corner = 18f;

    private static readonly ShapeStyle Cloth = Surfaces.Plain(Colour.White, Corner) with
    {
        Lean = Surfaces.Lean, Shadow = Palette.Shadow.WithAlpha(0.45f), ShadowOffset = new Vector2(0f, -8f),
    };

    private static readonly ShapeStyle Ring = Surfaces.Plain(Palette.Cream, Corner + 14f) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle Gap = Surfaces.Plain(Palette.Ink9, Corner + 6f) with { Lean = Surfaces.Lean };

    private readonly ChangeFlagContentUI _picker;
    private Texture? _flag;

    public ChangeFlagElementUI(ChangeFlagContentUI picker)
        : base("flag")
    {
        _picker = picker;
        (FocusCorners, FocusLean) = (new Vector4(Corner), Surfaces.Lean);
    }

    public override void OnClick()
    {
        if (_flag is not { } flag) return;
        // Selecting comes first, so the code is stored and CurrentFlag is new by the time
        // listeners hear of it.
        _picker.OnFlagSelected(flag);
        _picker.OnFlagPressed(flag);
    }

    protected override void Show(Texture entry) => _flag = entry;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (_flag is not { } flag) return;
        Rectangle area = Rect.Area;
        if (flag == _picker.CurrentFlag)
        {
            // Ring and gap lie under the flag, which leaves 8 units of cream around 6 of dark.
            // Their corners grow by the same 14 and 6, so the curves stay parallel.
            painter.Shape(area.Grow(14f), Ring);
            painter.Shape(area.Grow(6f), Gap);
        }
        else
        {
            painter.Shape(area, Cloth);
        }

        float light = IsHovered ? 1.1f : 1f;
        // The shadow is cleared here because the cloth beneath has already cast it, and a chosen
        // flag has none.
        painter.Picture(flag, area, new Rectangle(0f, 0f, 1f, 1f), Cloth with { Fill = new Colour(light, light, light), Shadow = Colour.Clear });
    }
}
