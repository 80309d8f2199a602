using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>On an element that has a use of its own for drags: lets them move the list around it as well.</summary>
public sealed class ForwardDragToScroll : Component
{
    private ScrollView? _scrollRect;

    protected override void OnStart()
    {
        _scrollRect = Object.Parent?.GetInParents<ScrollView>();
        PointerEvents events = ((UIElement)Object).Events;
        events.DragBegun += pointer => _scrollRect?.Tell(PointerEventKind.DragBegun, pointer);
        events.Dragged += pointer => _scrollRect?.Tell(PointerEventKind.Dragged, pointer);
        events.DragEnded += pointer => _scrollRect?.Tell(PointerEventKind.DragEnded, pointer);
    }
}
