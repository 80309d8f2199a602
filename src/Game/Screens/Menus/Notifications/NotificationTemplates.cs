/*
 * Builds the table of banners that NotificationDataSO looks up by type: for each type a text, an
 * icon, what may cancel it and how long it stays. The public Make fills the list, and the private
 * Make shapes each entry. BigNews stands apart from that list, as a template of its own.
 */
using Korvalo.Engine.Content;

namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>All kinds of banners, at the places of their numbers.</summary>
internal static class NotificationTemplates
{
    public const float BigNewsSeconds = 2.2f;

    private const float VisibleSeconds = 4f;

    /// <summary>For what can't wait.</summary>
    public static readonly Template BigNews = new(nameof(BigNews), static () => new BigNewsUI());

    /// <summary>
    /// The order must follow the numbers of NotificationType, since the lookup uses the number as
    /// an index: RaceChallenge is 2, so it stands third. An entry out of place would give another
    /// type's banner.
    /// </summary>
    public static NotificationDataSO Make() => new()
    {
        NotificationData =
        [
            Make(NotificationType.RaceChallengeResult, $"You raced [name]{SecondLine}[status]", "Challenge", NotificationCancelType.Friend),
            Make(NotificationType.NewFriend, $"[name] is your friend{SecondLine}Say hello with a race", "Friends", NotificationCancelType.Friend),
            Make(NotificationType.RaceChallenge, $"[name] wants a race{SecondLine}[status]", "Challenge", NotificationCancelType.Friend),
            Make(NotificationType.FriendChallenge_Auto, "[name] was challenged", "Challenge", NotificationCancelType.Friend),
            Make(NotificationType.GeneralTextReward, "", "Trophy", NotificationCancelType.None, isGain: true),
            Make(NotificationType.GeneralText, "", "Info", NotificationCancelType.None),
        ],
    };

    /// <summary>Begins the smaller line of a banner.</summary>
    private const string SecondLine = "\n<size=30><color=#A9C3C8>";

    /// <summary>
    /// The lambda keeps icon and isGain, so a NotificationTextUI is built only when the template's
    /// factory is called.
    /// </summary>
    private static Notification Make(NotificationType type, string text, string icon, NotificationCancelType cancels, bool isGain = false) => new()
    {
        NotificationType = type,
        NotificationCancelType = cancels,
        NotificationUI = new Template($"{type}", () => new NotificationTextUI(icon, isGain)),
        NotificationVisibleAfterFinishing = VisibleSeconds,
        GeneralTextString = text,
    };
}
