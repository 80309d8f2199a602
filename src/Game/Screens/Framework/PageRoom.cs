using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework;

/// <summary>All the room for a page. On phones held upright there is much height and little width, so everything in it is larger there.</summary>
internal sealed class PageRoom : UIElement
{
    private const float MostGrowth = 1.75f;

    public PageRoom()
        : base("room")
    {
        Place = new Place { AnchorMax = Vector2.One };
        SizeChanged += Fit;
    }

    /// <summary>It has the shape of the screen, whatever its scale.</summary>
    private void Fit()
    {
        Vector2 size = Rect.Size;
        float growth = size.X > 0f ? Math.Clamp(size.Y / size.X, 1f, MostGrowth) : 1f;
        if (MathF.Abs(Rect.LocalScale.X - growth) < 0.001f) return;
        Rect.AnchorMax = new Vector2(1f / growth);
        Rect.LocalScale = new Vector3(growth, growth, 1f);
    }
}
