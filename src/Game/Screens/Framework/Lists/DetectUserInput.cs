/*
 * Four pointer events of the element lead through Hear to InputDetected, which raises the one
 * callback that is kept.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>On a scroll view: tells that the player has touched or moved it.</summary>
public sealed class DetectUserInput : Component
{
    private Action? _onInput;

    /// <summary>
    /// Replaces the earlier callback instead of adding to it.
    /// </summary>
    public void SetOnCancelCallback(Action? callback) => _onInput = callback;

    public void InputDetected() => Callbacks.Raise(_onInput, this);

    protected override void OnWake()
    {
        // The component must sit on a UIElement, or this cast throws.
        PointerEvents events = ((UIElement)Object).Events;
        events.DragPossible += Hear;
        events.DragBegun += Hear;
        events.Dragged += Hear;
        events.Scrolled += Hear;
    }

    private void Hear(Pointer pointer) => InputDetected();
}
