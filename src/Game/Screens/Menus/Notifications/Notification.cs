using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>A banner that appears in the menu for a while.</summary>
public sealed class Notification
{
    public NotificationType NotificationType;
    public NotificationCancelType NotificationCancelType;
    public Template? NotificationUI;

    /// <summary>Seconds that it stays.</summary>
    public float NotificationVisibleAfterFinishing;

    /// <summary>"[name]" and "[status]" in it are replaced.</summary>
    public string GeneralTextString = "";

    /// <summary>Whom it tells of.</summary>
    public PlayerProfileExtended? Rider;

    /// <summary>Where it appears instead of its usual place.</summary>
    public UIElement? OverrideParent;

    /// <summary>Tells whether it is still news once its turn comes. Always, if nothing is here.</summary>
    public Func<bool>? IsStillNews;

    /// <summary>For showing it with another text, at its usual place.</summary>
    public Notification GetCopy() => new()
    {
        NotificationType = NotificationType,
        NotificationCancelType = NotificationCancelType,
        NotificationUI = NotificationUI,
        NotificationVisibleAfterFinishing = NotificationVisibleAfterFinishing,
        GeneralTextString = GeneralTextString,
    };
}
