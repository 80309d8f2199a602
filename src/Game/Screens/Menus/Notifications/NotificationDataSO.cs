using Korvalo.Engine.Content;

namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>The banners of the menu, each at the place of its type's number.</summary>
public sealed class NotificationDataSO : DataAsset
{
    public List<Notification> NotificationData = [];

    public Notification GetNotificationDataAccordingToType(NotificationType type) => NotificationData[(int)type];
}
