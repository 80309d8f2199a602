using Korvalo.Engine.Content;
using Korvalo.Game.Data.Themes;

namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>All kinds of banners, at the places of their numbers.</summary>
internal static class NotificationTemplates
{
    private const float VisibleSeconds = 4f;

    public static NotificationDataSO Make() => new()
    {
        NotificationData =
        [
            Make(NotificationType.RaceChallengeResult, "You raced [name]\n<size=30>[status]", "Challenge", NotificationCancelType.Friend),
            Make(NotificationType.NewFriend, "[name] is your friend\n<size=30>Say hello with a race", "Friends", NotificationCancelType.Friend),
            Make(NotificationType.RaceChallenge, "[name] wants a race", "Challenge", NotificationCancelType.Friend),
            Make(NotificationType.FriendChallenge_Auto, "[name] was challenged", "Challenge", NotificationCancelType.Friend),
            Make(NotificationType.GeneralTextReward, "", "Trophy", NotificationCancelType.None, isGain: true),
            Make(NotificationType.GeneralText, "", "Info", NotificationCancelType.None),
        ],
    };

    private static Notification Make(NotificationType type, string text, string icon, NotificationCancelType cancels, bool isGain = false) => new()
    {
        NotificationType = type,
        NotificationCancelType = cancels,
        NotificationUI = new Template($"{type}", () => new NotificationTextUI(icon, isGain)),
        NotificationVisibleAfterFinishing = VisibleSeconds,
        GeneralTextString = text,
    };
}
