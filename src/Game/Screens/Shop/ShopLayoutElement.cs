using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Shop;

/// <summary>Tells a row of the shop how much room one of its elements takes.</summary>
public class ShopLayoutElement : Component
{
    public Type type;

    public Type ElementType => type;

    private RectTransform Rect => ((UIElement)Object).Rect;

    public void SetType(Type value) => type = value;

    public float GetWidth() => Rect.Size.X;

    public float GetHeight() => Rect.Size.Y;

    /// <summary>Places it so far from the left, as high as the row.</summary>
    public void Set(float x, float width)
    {
        Rect.AnchorMin = Vector2.Zero;
        Rect.AnchorMax = Vector2.UnitY;
        Rect.Pivot = new Vector2(0.5f);
        Rect.SizeDelta = new Vector2(width, 0f);
        Rect.AnchoredPosition = new Vector2(x + width * 0.5f, 0f);
    }

    /// <summary>What kind of element it is. Content holds the numbers.</summary>
    public enum Type
    {
        ItemSpacer = 0,
        CategorySpacer = 1,
        ItemLarge = 2,
        ItemMedium = 3,
        ItemSmall = 4,
    }
}
