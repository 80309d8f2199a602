namespace Korvalo.Engine.UI;

/// <summary>What a pointer can do to an element.</summary>
public enum PointerEventKind
{
    Entered,
    Left,
    Pressed,

    /// <summary>The press has ended, wherever the pointer is by now.</summary>
    Released,

    /// <summary>Pressed and released on the same element, without a drag in between.</summary>
    Clicked,

    /// <summary>A press that may become a drag: things that still glide stop now.</summary>
    DragPossible,
    DragBegun,
    Dragged,
    DragEnded,
    Scrolled,
}
