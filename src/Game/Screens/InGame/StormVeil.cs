using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame;

/// <summary>Dust that closes in from the edges of the screen the nearer a storm is, those behind the rider first.</summary>
internal sealed class StormVeil : UIElement
{
    private static readonly Colour Dust = Colour.FromHex("#D8B68A");

    private readonly Shape _haze = new(Surfaces.Plain(Dust, 0f)) { Place = Place.Fill(), IsTouchTarget = false };
    private readonly Shape _behind = Edge(Dust, Dust.WithAlpha(0f), isSideways: true);
    private readonly Shape _ahead = Edge(Dust.WithAlpha(0f), Dust, isSideways: true);
    private readonly Shape _above = Edge(Dust, Dust.WithAlpha(0f), isSideways: false);
    private readonly Shape _below = Edge(Dust.WithAlpha(0f), Dust, isSideways: false);

    public StormVeil()
        : base("storm")
    {
        Place = Place.Fill();
        IsTouchable = IsActiveItself = false;
        Children.Add([_haze, _behind, _ahead, _above, _below]);
    }

    /// <param name="strength">From 0 for none to 1, when hardly anything can be seen.</param>
    public void Show(float strength)
    {
        IsActiveItself = strength > 0f;
        if (strength <= 0f) return;
        Alpha = MathF.Min(1f, strength * 2f);
        _haze.Alpha = strength;
        Stretch(_behind, Vector2.Zero, new Vector2(0.25f + 0.75f * strength, 1f));
        Stretch(_ahead, new Vector2(0.9f - 0.5f * strength, 0f), Vector2.One);
        Stretch(_above, new Vector2(0f, 0.85f - 0.45f * strength), Vector2.One);
        Stretch(_below, Vector2.Zero, new Vector2(1f, 0.15f + 0.45f * strength));
    }

    private static void Stretch(Shape edge, Vector2 low, Vector2 high) => (edge.Rect.AnchorMin, edge.Rect.AnchorMax) = (low, high);

    private static Shape Edge(Colour top, Colour bottom, bool isSideways) =>
        new(new ShapeStyle { Top = top, Bottom = bottom, IsSideways = isSideways }) { Place = Place.Fill(), IsTouchTarget = false };
}
