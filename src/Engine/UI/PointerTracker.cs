/*
 * Keeps one Pointer for each pair of device and finger, and turns samples into its state and into
 * events. Handle updates position and target, then passes on to Press, Move or Release. Press
 * picks the elements that hear of the click, the drag and the release; the later steps tell those,
 * not whatever lies below by then. Refresh, once a frame, looks for targets again and drops
 * pointers that are gone.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Windowing;

namespace Korvalo.Engine.UI;

/// <summary>Turns what mice and fingers do into events of the elements below them.</summary>
internal sealed class PointerTracker(UISystem ui)
{
    /// <summary>So far a press may stray and still is a click, in pixels of a screen with 1080 lines.</summary>
    private const float DragDistance = 12f;

    private readonly List<Pointer> _pointers = [];

    public void Handle(in PointerSample sample)
    {
        Pointer pointer = Find(sample);
        // Must come before Position is overwritten. A new pointer starts at the sample's position,
        // so its first delta is zero.
        pointer.Delta = sample.Position - pointer.Position;
        if (pointer.Delta != Vector2.Zero || sample.Action == PointerAction.Pressed) ui.Focus.IsShown = false;
        pointer.Position = sample.Position;
        // Moves leave the search for a target to Refresh, so many of them in a frame cost no more
        // than one.
        bool mustFindTarget = sample.Action is not (PointerAction.Moved or PointerAction.Cancelled);
        if (mustFindTarget) PointAt(pointer, ui.FindAt(sample.Position, pointer.IsFinger));

        switch (sample.Action)
        {
            case PointerAction.Moved:
                Move(pointer);
                break;
            // A second press while the pointer is down is ignored, so the elements picked by the
            // first one stay.
            case PointerAction.Pressed when sample.Button == PointerButton.Left && !pointer.IsDown:
                Press(pointer);
                break;
            case PointerAction.Released when sample.Button == PointerButton.Left && pointer.IsDown:
                Release(pointer, isClick: ui.World.Application.IsFocused);
                break;
            case PointerAction.Cancelled when pointer.IsDown:
                Release(pointer, isClick: false);
                break;
            case PointerAction.Scrolled:
                // A sample of 120 makes one notch, 60 half a notch.
                pointer.Scroll = sample.Scroll / 120f;
                pointer.Target?.FindListener(PointerEventKind.Scrolled)?.Tell(PointerEventKind.Scrolled, pointer);
                break;
        }
    }

    /// <summary>Once a frame: things move below a mouse that rests, too, and fingers and mice go.</summary>
    public void Refresh()
    {
        // Backwards, so that removing one doesn't skip another.
        for (int i = _pointers.Count - 1; i >= 0; i--)
        {
            Pointer pointer = _pointers[i];
            // Ends the press before the pointer goes, so that its listeners still hear Released
            // and, after a drag, DragEnded.
            if (!pointer.Device.IsConnected && pointer.IsDown) Release(pointer, isClick: false);
            bool isGone = !pointer.Device.IsConnected || (pointer.IsFinger && !pointer.IsDown);
            if (isGone) _pointers.RemoveAt(i);
            PointAt(pointer, isGone ? null : ui.FindAt(pointer.Position, pointer.IsFinger));
        }
    }

    private static UIElement? FindDragListener(UIElement? from)
    {
        // The nearest element upwards that hears DragBegun or Dragged; listening to DragEnded
        // alone doesn't make it draggable.
        for (UIElement? at = from; at is not null; at = at.Parent as UIElement)
        {
            if (at.Hears(PointerEventKind.DragBegun) || at.Hears(PointerEventKind.Dragged)) return at;
        }

        return null;
    }

    private Pointer Find(in PointerSample sample)
    {
        for (int i = 0; i < _pointers.Count; i++)
        {
            if (_pointers[i].Device == sample.Device && _pointers[i].Finger == sample.Finger) return _pointers[i];
        }

        var pointer = new Pointer(sample.Device, sample.Finger) { Position = sample.Position };
        _pointers.Add(pointer);
        ui.Focus.IsShown = false;
        return pointer;
    }

    /// <summary>Tells those that it leaves and those that it enters. It is over an element when it is over one below it.</summary>
    private void PointAt(Pointer pointer, UIElement? target)
    {
        UIElement? former = pointer.Target;
        if (former == target) return;
        // Set before anyone is told, so listeners already see the new target.
        pointer.Target = target;
        if (pointer.Device is Mouse { IsVirtual: false }) ShowCursor(target?.Cursor ?? CursorShape.Arrow);

        TellUpwards(former, target, PointerEventKind.Left, pointer);
        TellUpwards(target, former, PointerEventKind.Entered, pointer);
    }

    /// <summary>Up to the first element that holds the other one, too.</summary>
    private static void TellUpwards(UIElement? from, UIElement? other, PointerEventKind kind, Pointer pointer)
    {
        // From one button to its neighbour in the same panel, the first hears Left, the second
        // Entered, and the panel neither. Without another element it goes up to the root.
        for (UIElement? at = from; at is not null && other?.IsWithin(at) != true; at = at.Parent as UIElement) at.Tell(kind, pointer);
    }

    /// <summary>Whoever hides the cursor has a reason.</summary>
    private void ShowCursor(CursorShape shape)
    {
        if (ui.World.Application.Cursor != CursorShape.Hidden) ui.World.Application.Cursor = shape;
    }

    private void Press(Pointer pointer)
    {
        pointer.IsDown = true;
        pointer.IsDragging = false;
        pointer.PressPosition = pointer.Position;
        // These may be three different elements: a button can take the click while the list around
        // it takes the drag.
        pointer.PressedElement = pointer.Target?.FindListener(PointerEventKind.Pressed);
        pointer.ClickedElement = pointer.Target?.FindListener(PointerEventKind.Clicked);
        pointer.DraggedElement = FindDragListener(pointer.Target);

        // Ends as null if nothing up to the root is selectable, and that is passed on to Select.
        UIElement? selected = pointer.Target;
        while (selected is { IsSelectable: false }) selected = selected.Parent as UIElement;
        ui.Select(selected);
        pointer.DraggedElement?.Tell(PointerEventKind.DragPossible, pointer);
        pointer.PressedElement?.Tell(PointerEventKind.Pressed, pointer);
    }

    private void Move(Pointer pointer)
    {
        if (!pointer.IsDown || pointer.DraggedElement is not { } dragged) return;
        if (!pointer.IsDragging)
        {
            // With 1080 lines for reference, 2160 lines give 24 pixels; below 540 lines it stays
            // at 6.
            float distance = DragDistance * MathF.Max(0.5f, ui.World.Application.Screen.Height / Canvas.ReferenceSize.Y);
            if (Vector2.DistanceSquared(pointer.Position, pointer.PressPosition) < distance * distance) return;
            BeginDrag(pointer, dragged);
        }

        dragged.Tell(PointerEventKind.Dragged, pointer);
    }

    private static void BeginDrag(Pointer pointer, UIElement dragged)
    {
        pointer.IsDragging = true;
        // A drag rules out the click, even if it ends where it began.
        pointer.ClickedElement = null;

        // What was pressed on the way to a list that is dragged now is let go of.
        if (pointer.PressedElement != dragged)
        {
            pointer.PressedElement?.Tell(PointerEventKind.Released, pointer);
            pointer.PressedElement = null;
        }

        dragged.Tell(PointerEventKind.DragBegun, pointer);
    }

    private void Release(Pointer pointer, bool isClick)
    {
        UIElement? clicked = pointer.ClickedElement;
        (UIElement? pressed, UIElement? dragged, bool wasDragging) = (pointer.PressedElement, pointer.DraggedElement, pointer.IsDragging);
        // Cleared before anyone is told, so listeners find the pointer up already; the locals keep
        // whom to tell.
        pointer.PressedElement = pointer.ClickedElement = pointer.DraggedElement = null;
        pointer.IsDown = pointer.IsDragging = false;

        pressed?.Tell(PointerEventKind.Released, pointer);
        // Counts only if the place of release leads to the same listener as the press did.
        isClick = isClick && clicked == pointer.Target?.FindListener(PointerEventKind.Clicked);
        if (isClick) clicked?.Tell(PointerEventKind.Clicked, pointer);
        if (wasDragging) dragged?.Tell(PointerEventKind.DragEnded, pointer);
        // A lifted finger is over nothing, so its elements hear Left at once, not at the next
        // Refresh.
        if (pointer.IsFinger) PointAt(pointer, null);
    }
}
