using Korvalo.Common.Players;

namespace Korvalo.Game.Online.Friends;

public static partial class FriendListManager
{
    /// <summary>Saves hold its fields by their names.</summary>
    public sealed class Friend
    {
        /// <summary>The friend's player id.</summary>
        public string? ID;

        public PlayerProfileExtended? Profile;
    }
}
