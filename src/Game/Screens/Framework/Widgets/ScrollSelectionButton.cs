using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>
/// On something in a list: hears taps, but not those under which the list has moved away. Drags go to the list by themselves.
/// </summary>
public sealed class ScrollSelectionButton : Component
{
    /// <summary>How far it may move between press and release, as a part of the screen's width.</summary>
    private const float DragLimit = 0.05f;

    public Action? onClick;

    private Vector3 _clickPosition;
    private bool _hasClickBeenActivated = true;

    private PointerEvents Events => ((UIElement)Object).Events;

    public void SetClickCallback(Action? callback) => onClick = callback;

    /// <summary>Begins to listen. To be called once, or again after <see cref="RemoveAllEvents"/>.</summary>
    public void SetAllEvents()
    {
        RemoveAllEvents();
        Events.Pressed += OnPointerDown;
        Events.Clicked += OnPointerClick;
    }

    public void RemoveAllEvents()
    {
        Events.Pressed -= OnPointerDown;
        Events.Clicked -= OnPointerClick;
    }

    private void OnPointerDown(Pointer pointer)
    {
        _clickPosition = Transform.Position;
        _hasClickBeenActivated = false;
    }

    private void OnPointerClick(Pointer pointer)
    {
        float limit = DragLimit * World.Application.Screen.Width;
        if (_hasClickBeenActivated || Vector3.Distance(Transform.Position, _clickPosition) > limit) return;
        _hasClickBeenActivated = true;
        Callbacks.Raise(onClick, this);
    }
}
