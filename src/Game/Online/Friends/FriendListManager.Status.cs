namespace Korvalo.Game.Online.Friends;

public static partial class FriendListManager
{
    /// <summary>How far a friendly challenge has come.</summary>
    public enum Status
    {
        NotStarted = 0,
        Started = 1,
        Finished = 2,
    }
}
