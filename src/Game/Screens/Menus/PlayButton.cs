/*
 * Draws a large control from a tinted ground, an icon, a word and a line for the level. The owner
 * sets Level, which goes straight into the label, and each change of state repaints the ground
 * alone.
 */
using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The largest button of the game, in the lower right corner: it starts a ride.</summary>
internal sealed class PlayButton : Control
{
    private const float Corner = 38f;
    private const float HoveredLight = 1.12f;
    private const float PressedLight = 0.93f;

    private static readonly ShapeStyle Ground = new()
    {
        Top = ButtonLook.Main.FaceTop,
        Bottom = ButtonLook.Main.FaceBottom,
        Corners = new Vector4(Corner, 0f, 0f, 0f),
        Lean = Surfaces.Lean,
        Shadow = Palette.Shadow.WithAlpha(0.35f),
        ShadowOffset = new Vector2(-14f, 0f),
        ShadowBlur = 34f,
    };

    /// <summary>
    /// The negative right inset carries the ground past the control's right edge. It is no touch
    /// target, so presses are left to the control itself.
    /// </summary>
    private readonly Shape _ground = new(Ground) { Place = Place.Fill(left: 24f, right: -LayoutBox.Reach), IsTouchTarget = false };
    private readonly Label _level = new("", TextStyles.Title with { Size = 34f, Weight = 700, Wraps = false })
    {
        Place = Place.TopLeft(122f, 204f),
        Colour = Palette.Cream,
    };

    public PlayButton()
        : base("Play")
    {
        FocusCorners = Ground.Corners;
        FocusLean = Ground.Lean;
        Children.Add(
        [
            _ground,
            new IconImage("Play", 116f) { Place = Place.TopLeft(106f, 62f) },
            new Label("Play", TextStyles.Hero with { Spacing = -0.04f }) { Place = Place.TopLeft(240f, 46f) },
            _level,
        ]);
    }

    /// <summary>Which level it starts, as players know it.</summary>
    public string Level { get => _level.Text; set => _level.Text = value; }

    protected override void OnStateChanged()
    {
        // Pressed wins over hovered, and hovering counts only while the button can be used;
        // otherwise the factor is 1.
        float light = IsPressed ? PressedLight : IsHovered && IsInteractableInTree ? HoveredLight : 1f;
        // Starts from the unchanging Ground each time, so the light of one state never adds to
        // that of the last.
        _ground.Style = Ground with { Top = Ground.Top.Brighten(light), Bottom = Ground.Bottom.Brighten(light) };
    }
}
