using Korvalo.Engine.UI;
using Korvalo.Game.Data.Themes;

namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>A banner of the <see cref="NotificationCenterUI"/>. It leaves by itself.</summary>
public abstract class NotificationBaseUI(string name) : UIElement(name)
{
    /// <summary>The next one waits until it has gone.</summary>
    public bool RespectsQueue { get; set; } = true;

    protected Notification OwnNotification { get; private set; } = new();

    public virtual void StartNotification(Notification notification) => OwnNotification = notification;

    /// <summary>Lets it leave now. Only the first call counts.</summary>
    public abstract void EndNotification();

    /// <summary>The player wants to see more of what it tells.</summary>
    public void OnCloseButtonPressed()
    {
        NotificationCenterUI.Instance?.Follow(OwnNotification);
        EndNotification();
    }

    protected override void OnDisabled() => EndNotification();
}
