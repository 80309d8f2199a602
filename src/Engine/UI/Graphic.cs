using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>A component that paints its element's rectangle and can be touched there.</summary>
public abstract class Graphic : Component
{
    /// <summary>Tints everything that it paints.</summary>
    public Colour Colour = Colour.White;

    /// <summary>Takes pointer events away from what lies beneath.</summary>
    public bool IsTouchTarget = true;

    protected RectTransform Rect => (RectTransform)Transform;

    /// <summary>Paints in the element's own space: pivot at (0, 0), y upwards, pixels of the layout.</summary>
    protected internal abstract void Paint(Painter painter);
}
