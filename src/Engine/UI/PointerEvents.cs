/*
 * Holds one delegate slot per PointerEventKind in an array indexed by the kind's number. The named
 * properties and the indexer reach the same slots, so a listener added by name is found by kind,
 * too. Selected and Deselected have fields of their own, as they carry no pointer.
 */
namespace Korvalo.Engine.UI;

/// <summary>Who listens to what the pointer does to an element. Lists can be added to, taken from and replaced at any time.</summary>
public sealed class PointerEvents
{
    /// <summary>
    /// Sized by Scrolled, the last kind: one declared after it would index past the end. A slot is
    /// null while nobody listens.
    /// </summary>
    private readonly Action<Pointer>?[] _listeners = new Action<Pointer>?[(int)PointerEventKind.Scrolled + 1];

    /// <summary>
    /// Adding with += reads the slot, combines the delegates and stores the result back.
    /// </summary>
    public Action<Pointer>? Entered { get => this[PointerEventKind.Entered]; set => this[PointerEventKind.Entered] = value; }

    public Action<Pointer>? Left { get => this[PointerEventKind.Left]; set => this[PointerEventKind.Left] = value; }

    public Action<Pointer>? Pressed { get => this[PointerEventKind.Pressed]; set => this[PointerEventKind.Pressed] = value; }

    public Action<Pointer>? Released { get => this[PointerEventKind.Released]; set => this[PointerEventKind.Released] = value; }

    public Action<Pointer>? Clicked { get => this[PointerEventKind.Clicked]; set => this[PointerEventKind.Clicked] = value; }

    public Action<Pointer>? DragPossible { get => this[PointerEventKind.DragPossible]; set => this[PointerEventKind.DragPossible] = value; }

    public Action<Pointer>? DragBegun { get => this[PointerEventKind.DragBegun]; set => this[PointerEventKind.DragBegun] = value; }

    public Action<Pointer>? Dragged { get => this[PointerEventKind.Dragged]; set => this[PointerEventKind.Dragged] = value; }

    public Action<Pointer>? DragEnded { get => this[PointerEventKind.DragEnded]; set => this[PointerEventKind.DragEnded] = value; }

    public Action<Pointer>? Scrolled { get => this[PointerEventKind.Scrolled]; set => this[PointerEventKind.Scrolled] = value; }

    /// <summary>It has become the selected element: by a press, or by keys.</summary>
    public Action? Selected { get; set; }

    public Action? Deselected { get; set; }

    public Action<Pointer>? this[PointerEventKind kind]
    {
        get => _listeners[(int)kind];
        set => _listeners[(int)kind] = value;
    }
}
