using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering;

/// <summary>A component that is seen. While it runs, cameras ask it for what there is to draw.</summary>
public abstract class Drawable : Component
{
    /// <summary>Throws a shadow.</summary>
    public bool CastsShadows = true;

    /// <summary>Shows the shadows of others.</summary>
    public bool ReceivesShadows = true;

    /// <summary>The room it takes in the world. What lies outside a camera's view is not asked to draw.</summary>
    public abstract Bounds WorldBounds { get; }

    /// <summary>True if any camera had it in view in the last drawn frame.</summary>
    public bool IsInView { get; internal set; }

    /// <summary>Adds what there is to draw in this frame.</summary>
    protected internal abstract void Draw(DrawList list);

    protected internal override void OnEnabled() => World.Picture.Add(this);

    protected internal override void OnDisabled() => World.Picture.Remove(this);
}
