using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework;

/// <summary>All the room for a page. On phones held upright there is much height and little width, so everything in it is larger there.</summary>
public sealed class PageRoom : UIElement
{
    private readonly float _mostGrowth;

    /// <param name="mostGrowth">How much larger, at most.</param>
    public PageRoom(float mostGrowth = 1.75f)
        : base("room")
    {
        _mostGrowth = mostGrowth;
        Place = new Place { AnchorMax = Vector2.One };
        SizeChanged += Fit;
    }

    /// <summary>It has the shape of the screen, whatever its scale.</summary>
    private void Fit()
    {
        Vector2 size = Rect.Size;
        float growth = size.X > 0f ? Math.Clamp(size.Y / size.X, 1f, _mostGrowth) : 1f;
        if (MathF.Abs(Rect.LocalScale.X - growth) < 0.001f) return;
        Rect.AnchorMax = new Vector2(1f / growth);
        Rect.LocalScale = new Vector3(growth, growth, 1f);
    }
}
