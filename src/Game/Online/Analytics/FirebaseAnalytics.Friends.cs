/*
 * Logs friend play under one shared moment, "friends", and lets the value tell what happened.
 * Calls go through NotePlay to SetAnalyticsEvent, which drops them until the services are ready.
 * None of them feeds the statistics that Count keeps for levels.
 */
namespace Korvalo.Game.Online.Analytics;

/// <content>What players do with their friends.</content>
public static partial class FirebaseAnalytics
{
    private const string Friends = "friends";

    public static void OnFriendAdded() => NotePlay(Friends, "added");

    public static void OnFriendChallenged() => NotePlay(Friends, "challenge_sent");

    public static void OnFriendChallengeAccepted() => NotePlay(Friends, "challenge_accepted");

    /// <param name="isNew">The link has brought somebody who never played before.</param>
    public static void OnEventDeepLinkPressed(bool isNew) => NotePlay(Friends, isNew ? "deep_link_new_player" : "deep_link_old_player");

    /// <inheritdoc cref="OnEventDeepLinkPressed"/>
    public static void OnFriendDeepLinkPressed(bool isNew) =>
        NotePlay(Friends, isNew ? "friend_link_new_player" : "friend_link_old_player");

    public static void OnFriendScreenOpened() => NotePlay(Friends, "friend_screen_opened");

    /// <summary>
    /// The value doesn't follow the method's name: the log reads "gameplay / friends =
    /// challenge_friend_opened".
    /// </summary>
    public static void OnEndScreenChallengeOpened() => NotePlay(Friends, "challenge_friend_opened");

    public static void OnReplayWatched() => NotePlay(Friends, "replay_watched");
}
