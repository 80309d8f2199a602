namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>Which banners a player has seen enough of by closing one.</summary>
public enum NotificationCancelType
{
    None = 0,
    Friend = 1,
}
