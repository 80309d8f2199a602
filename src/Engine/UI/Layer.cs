using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>Lets an element be drawn and touched in an order of its own while it is active.</summary>
internal sealed class Layer : Component, IComparable<Layer>
{
    public int Order { get; set; }

    public UIElement Element => (UIElement)Object;

    private int CanvasId => (Element.Canvas ?? Element).Id;

    private int Depth
    {
        get
        {
            int depth = 0;
            for (SceneObject? at = Element; at is not null; at = at.Parent) depth++;
            return depth;
        }
    }

    /// <summary>By number; equal ones by the age of their canvas, each after what it stands in.</summary>
    public int CompareTo(Layer? other)
    {
        if (other is null) return 1;
        if (Order != other.Order) return Order.CompareTo(other.Order);
        int byCanvas = CanvasId.CompareTo(other.CanvasId);
        if (byCanvas != 0) return byCanvas;
        int byDepth = Depth.CompareTo(other.Depth);
        return byDepth != 0 ? byDepth : Element.Id.CompareTo(other.Element.Id);
    }

    protected internal override void OnEnabled() => World.UI.Add(this);

    protected internal override void OnDisabled() => World.UI.Layers.Remove(this);
}
