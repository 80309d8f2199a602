using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame;

/// <summary>Dust that closes in from the edges of the screen the nearer a storm is, those behind the rider first.</summary>
internal sealed class StormVeil : UIElement
{
    /// <summary>Where it is thickest the rider must still be seen, or nobody could ride out of it.</summary>
    private const float ThickestHaze = 0.22f;

    private static readonly Colour Dust = Colour.FromHex("#8E3420");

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

    /// <param name="strength">From 0 for none to 1, when little but the rider can be seen.</param>
    public void Show(float strength)
    {
        IsActiveItself = strength > 0f;
        if (strength <= 0f) return;
        Alpha = MathF.Min(1f, strength * 2f);
        _haze.Alpha = strength * ThickestHaze;
        Stretch(_behind, Vector2.Zero, new Vector2(0.12f + 0.33f * strength, 1f));
        Stretch(_ahead, new Vector2(0.95f - 0.25f * strength, 0f), Vector2.One);
        Stretch(_above, new Vector2(0f, 0.9f - 0.3f * strength), Vector2.One);
        Stretch(_below, Vector2.Zero, new Vector2(1f, 0.1f + 0.25f * strength));
    }

    private static void Stretch(Shape edge, Vector2 low, Vector2 high) => (edge.Rect.AnchorMin, edge.Rect.AnchorMax) = (low, high);

    private static Shape Edge(Colour top, Colour bottom, bool isSideways) =>
        new(new ShapeStyle { Top = top, Bottom = bottom, IsSideways = isSideways }) { Place = Place.Fill(), IsTouchTarget = false };
}
