using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

/// <summary>Shows questions and messages over everything else, one at a time and in their order.</summary>
public partial class PopupController : Singleton<PopupController>
{
    /// <summary>Popups lie over all screens, and below the cursor.</summary>
    private const int SortingOrder = 400;

    private readonly Queue<Confirmable> _requests = [];
    private readonly Canvas _canvas = new("popups") { SortingOrder = SortingOrder };
    private MessageWindow? _window;

    /// <summary>Where the player was before the first window opened.</summary>
    private UIElement? _selectedBefore;

    public bool IsAnyOpen() => _window is not null;

    public void EnqueueRequest(Confirmable confirmable)
    {
        _requests.Enqueue(confirmable);
        ShowNext();
    }

    /// <param name="onContentCreated">Fills the content.</param>
    public void EnqueueRequest(CustomContentType type, string? overrideTitle, Action<object>? onContentCreated)
    {
    }

    public void EnqueueRequestCloseAll(bool fromCustomContent)
    {
        _requests.Clear();
        Close();
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance == this) Object.Children.Add(_canvas);
    }

    private void ShowNext()
    {
        if (_window is not null || !_requests.TryDequeue(out Confirmable? next)) return;
        _selectedBefore ??= World.UI.Selected;
        _window = new MessageWindow(next, Close);
        _canvas.Children.Add(new LayoutBox { Children = { _window } });
        World.UI.Select(_window.Main);
    }

    private void Close()
    {
        _window?.Parent!.Destroy();
        _window = null;
        ShowNext();
        if (_window is not null) return;
        World.UI.Select(_selectedBefore.OrNull());
        _selectedBefore = null;
    }
}
