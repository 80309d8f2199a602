using Korvalo.Common.Drives;

namespace Korvalo.Game.Online;

/// <summary>The player's friends and the races against them.</summary>
public static partial class FriendListManager
{
    /// <summary>None before the list has been read.</summary>
    public static List<Friend>? Friends { get; private set; }

    public static bool HasFriends => Friends is { Count: > 0 };

    /// <summary>The challenge that is being raced.</summary>
    public static FriendlyChallenge? CurrentChallenge { get; private set; }

    /// <summary>The friend who is challenged as soon as the player has won a level; empty for nobody.</summary>
    public static string autoSendInviteToID { get; private set; } = "";

    public static void ResetAutoChallengeFriend() => autoSendInviteToID = "";

    /// <summary>A challenge that is still open, by its id.</summary>
    public static FriendlyChallenge? GetChallengeAgainstFriend(string? challengeId) =>
        CurrentChallenge is { } challenge && challenge.ChallengeId == challengeId ? challenge : null;

    /// <summary>Tells the friend how a challenge has ended.</summary>
    /// <param name="replay">The player's drive; none where the player has given up.</param>
    public static void SetChallengeResult(
        string? challengeId,
        bool won,
        string message,
        TrackDataCompressed? replay,
        Action? callback = null,
        Action? errorCallback = null) => errorCallback?.Invoke();

    /// <summary>Lets friends see who the player is.</summary>
    public static void AddProfile()
    {
    }

    /// <summary>Reads the list, and listens for what friends send.</summary>
    /// <param name="forceInitialize">Also where the player has no friends to expect yet.</param>
    public static void InitializeFriendList(bool forceInitialize)
    {
    }
}
