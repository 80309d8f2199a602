namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>What a banner in the menu tells.</summary>
public enum NotificationType
{
    RaceChallengeResult = 0,
    NewFriend = 1,
    RaceChallenge = 2,
    FriendChallenge_Auto = 3,
    GeneralTextReward = 4,
    GeneralText = 5,
}
