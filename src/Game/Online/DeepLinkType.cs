namespace Korvalo.Game.Online;

/// <summary>What a link asks of whoever opens it.</summary>
public enum DeepLinkType
{
    FriendRequest = 0,
}
