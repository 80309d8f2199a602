using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Windowing;

namespace Korvalo.Engine.UI;

/// <summary>
/// Something to press: with a pointer, or with keys once it is selected. Alone it shows nothing but the focus; put into it what it
/// should look like, or use one of the ready ones.
/// </summary>
public class Control : Graphic
{
    private bool _isHeld;
    private bool _isOver;

    public Control(string name = "")
        : base(name) => IsTouchTarget = true;

    /// <summary>Heard only while it is interactable.</summary>
    public Action? Clicked { get; set; }

    /// <summary>A mouse points at it.</summary>
    public bool IsHovered { get; private set; }

    /// <summary>Held down at this moment, with the pointer still on it.</summary>
    public bool IsPressed => _isHeld && _isOver;

    public bool IsSelected => World?.UI.Selected == this;

    /// <summary>Corners of the ring that shows the focus, without its distance.</summary>
    public Vector4 FocusCorners { get; set; }

    /// <summary>Degrees by which that ring leans.</summary>
    public float FocusLean { get; set; }

    protected internal override Vector2 FingerSize => new(96f, 120f);

    protected internal override CursorShape Cursor => IsInteractableInTree ? CursorShape.Hand : CursorShape.Arrow;

    protected internal override bool IsSelectable => IsInteractableInTree;

    /// <summary>Where arrow keys find it on the screen, and set off from it. Less than its rectangle where that goes on beneath other controls.</summary>
    protected internal virtual Rectangle KeyArea => Rect.ScreenArea;

    /// <summary>The focus is here and shown.</summary>
    protected bool HasFocusRing => IsSelected && World!.UI.Focus.IsShown;

    /// <summary>What the focus ring lies around.</summary>
    protected virtual Rectangle FocusArea => Rect.Area;

    /// <summary>Does what a click does, if it is interactable.</summary>
    public void Press()
    {
        if (!IsActive || !IsInteractableInTree) return;
        OnClicked();
        Callbacks.Raise(Clicked, this);
    }

    protected internal override void Paint(Painter painter)
    {
        if (IsSelected) World!.UI.Focus.Paint(painter, this, FocusArea);
    }

    protected internal override bool Hears(PointerEventKind kind) => kind <= PointerEventKind.Clicked || base.Hears(kind);

    /// <summary>A key or stick goes in a direction while it is selected. True if it had a use for that.</summary>
    protected internal virtual bool Steer(Vector2 direction) => false;

    protected override void OnPointer(PointerEventKind kind, Pointer pointer)
    {
        switch (kind)
        {
            case PointerEventKind.Entered or PointerEventKind.Left:
                _isOver = kind == PointerEventKind.Entered;
                IsHovered = _isOver && !pointer.IsFinger;
                break;
            case PointerEventKind.Pressed or PointerEventKind.Released:
                _isHeld = kind == PointerEventKind.Pressed && IsInteractableInTree;
                break;
            case PointerEventKind.Clicked:
                Press();
                return;
            default:
                return;
        }

        OnStateChanged();
    }

    protected virtual void OnClicked()
    {
    }

    /// <summary>Hovered or pressed, or no longer.</summary>
    protected virtual void OnStateChanged()
    {
    }

    /// <summary>Shows a press by keys.</summary>
    internal void Hold(bool isHeld)
    {
        _isHeld = _isOver = isHeld && IsInteractableInTree;
        OnStateChanged();
    }
}
