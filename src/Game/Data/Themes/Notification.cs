using Korvalo.Engine.Content;

namespace Korvalo.Game.Data.Themes;

/// <summary>A banner that appears in the menu for a while.</summary>
public sealed class Notification
{
    public NotificationType NotificationType;
    public Template? NotificationUI;

    /// <summary>Seconds that it stays.</summary>
    public float NotificationVisibleAfterFinishing;

    /// <summary>"[name]" and "[status]" in it are replaced.</summary>
    public string GeneralTextString = "";
}
