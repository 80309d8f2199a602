using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework;

/// <summary>A panel that fills a popup. The popup makes a new one each time it opens, and whoever asked for it fills it then.</summary>
public abstract class BaseCustomContent(string name = "") : UIElement(name)
{
    /// <summary>Closes the popup that it stands in, even if another one covers that.</summary>
    public virtual void CloseFromContent()
    {
        // The window may show something else by now.
        if (GetInParents<GenericPopupUI>() is { } window && window.IsShowing(this))
            PopupController.Instance?.EnqueueRequest(new CloseTopRequest(InstantClose: false, FromCustomContent: true, window));
    }

    public void CloseAllFromContent() => PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: true);

    /// <summary>Another popup had covered it and is gone.</summary>
    public virtual void OnShow()
    {
    }

    /// <summary>It stands there, after it has opened or was uncovered.</summary>
    public virtual void OnShowAnimationComplete()
    {
    }

    /// <summary>The player or somebody else closes it. Not called where it closes itself, or where all popups go at once.</summary>
    public virtual void OnClose()
    {
    }

    /// <summary>Its popup is gone, however that came about. Called once for each time it was opened.</summary>
    public virtual void OnClosed()
    {
    }
}
