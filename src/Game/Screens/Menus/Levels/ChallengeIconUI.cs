using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The place of one rule among those that make up a challenge.</summary>
public sealed class ChallengeIconUI : Control
{
    private static readonly ShapeStyle Empty = Surfaces.Plain(Palette.Ink9.WithAlpha(0.4f), 0f);

    /// <summary>Bikes are dark.</summary>
    private static readonly ShapeStyle Bright = Surfaces.Plain(Palette.Sun, 0f);
    private static readonly ShapeStyle EmptyOnCream = Surfaces.Plain(Palette.Ink9.WithAlpha(0.16f), 0f);

    private readonly float _size;
    private readonly Image _picture;
    private readonly IconImage _icon;
    private ShapeStyle _ground;
    private bool _isEnabled;

    public ChallengeIconUI(float size)
        : base("challenge")
    {
        _size = size;
        BestSize = new(size);
        SetClickAction(null);
        float edge = size * 0.02f;
        _picture = new Image("picture") { Place = Place.Fill(edge, edge, edge, edge), KeepsAspect = true, IsActiveItself = false };
        _icon = new IconImage((Icon?)null, size * 0.66f) { Place = Place.Centre(size * 0.66f, size * 0.66f), Colour = Palette.Sun };
        Children.Add([_picture, _icon]);
        SetChallenge(null, "", enabled: false);
    }

    /// <summary>Its row shines, so that places without a rule have to be darker than usual.</summary>
    public bool IsOnCream
    {
        get;
        set
        {
            field = value;
            SetGround();
        }
    }

    protected override bool IsSelectable => Clicked is not null && base.IsSelectable;

    /// <param name="sprite">Comes before the icon.</param>
    /// <param name="icon">The name of the kind's icon.</param>
    /// <param name="enabled">There is a rule here.</param>
    public void SetChallenge(Texture? sprite, string icon, bool enabled)
    {
        _isEnabled = enabled;
        _picture.Texture = sprite;
        _picture.IsActiveItself = enabled && sprite is not null;
        _icon.Icon = enabled && sprite is null ? Icons.Find(icon) : null;
        SetGround();
    }

    public void SetIconColor(Colour colour) => _icon.Colour = colour;

    /// <summary>Makes something to press of it, or no longer.</summary>
    public void SetClickAction(Action? action)
    {
        Clicked = action;
        IsTouchTarget = action is not null;
    }

    protected override void Paint(Painter painter)
    {
        painter.Shape(Rect.Area, _ground);
        base.Paint(painter);
    }

    private void SetGround()
    {
        FocusCorners = new(_size * 0.27f);
        _ground = (_picture.IsActiveItself ? Bright : _isEnabled ? Surfaces.Well : IsOnCream ? EmptyOnCream : Empty) with { Corners = FocusCorners };
    }
}
