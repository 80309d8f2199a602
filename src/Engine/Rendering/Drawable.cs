using Korvalo.Engine.Diagnostics;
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

    /// <summary>Later is drawn over earlier, among see-through surfaces. It adds to the order of the material.</summary>
    public int SortingOrder;

    /// <summary>Values that override those of its materials, here alone.</summary>
    public PropertyBlock? Properties;

    /// <summary>Raised when <see cref="IsInView"/> has changed, after the frame was drawn.</summary>
    public event Action? InViewChanged;

    /// <summary>The room it takes in the world. What lies outside a camera's view is not asked to draw.</summary>
    public abstract Bounds WorldBounds { get; }

    /// <summary>True if any camera had it in view in the last drawn frame.</summary>
    public bool IsInView { get; private set; }

    /// <summary>Its place in the picture's list.</summary>
    internal int PictureIndex { get; set; } = -1;

    internal long LastSeenFrame { get; set; } = -1;

    /// <summary>The last camera drawing that a level of detail keeps it from, by number.</summary>
    internal long HiddenIn { get; set; }

    /// <summary>
    /// Adds what there is to draw in this frame. It is called for each camera that has it in view and for the shadows, so what moves is
    /// best worked out in a frame call. Meshes may change each frame: fill their lists and call <see cref="Mesh.Apply"/>.
    /// </summary>
    protected internal abstract void Draw(DrawList list);

    protected internal override void OnEnabled() => Picture.Add(this);

    protected internal override void OnDisabled() => Picture.Remove(this);

    /// <summary>Its <see cref="WorldBounds"/>, or no room at all where that fails.</summary>
    internal Bounds FindRoom()
    {
        try
        {
            return WorldBounds;
        }
        catch (Exception exception)
        {
            GiveUp(exception);
            return Bounds.Empty;
        }
    }

    /// <summary>One broken thing must not take the whole picture with it.</summary>
    internal void GiveUp(Exception exception)
    {
        if (!IsEnabled) return;
        Log.Exception(exception, this, "It can't be drawn and is switched off.");
        IsEnabled = false;
    }

    internal void ShowInView(bool isInView)
    {
        if (IsInView == isInView) return;
        IsInView = isInView;
        Callbacks.Raise(InViewChanged, this);
    }
}
