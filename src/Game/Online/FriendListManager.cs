namespace Korvalo.Game.Online;

/// <summary>The player's friends and the races against them.</summary>
public static partial class FriendListManager
{
    /// <summary>None before the list has been read.</summary>
    public static List<Friend>? Friends { get; private set; }

    public static bool HasFriends => Friends is { Count: > 0 };
}
