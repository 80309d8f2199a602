namespace Korvalo.Game.Online.Friends;

public static partial class FriendListManager
{
    /// <summary>One of the two in a friendly challenge, as the player sees them.</summary>
    public enum Challenger
    {
        Me = 0,
        Friend = 1,
    }
}
