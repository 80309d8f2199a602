using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>One life or chance: light while it is there, dark once it is used up.</summary>
public sealed class EventLifeUI : Shape
{
    private static readonly ShapeStyle Lit = Surfaces.Plate with { Corners = new Vector4(22f) };
    private static readonly ShapeStyle Gone = Surfaces.Plain(Palette.Ink9.WithAlpha(0.5f), 22f) with { Lean = Surfaces.Lean };

    private readonly IconImage _icon;

    public EventLifeUI(string icon)
        : base(Lit)
    {
        BestSize = new Vector2(104f, 92f);
        IsTouchTarget = false;
        _icon = new IconImage(icon, 58f) { Place = Place.Centre(58f, 58f) };
        Children.Add(_icon);
        SetStatus(isLit: true);
    }

    public void SetStatus(bool isLit)
    {
        Style = isLit ? Lit : Gone;
        _icon.Colour = isLit ? Palette.Flame : Colour.White.WithAlpha(0.28f);
    }
}
