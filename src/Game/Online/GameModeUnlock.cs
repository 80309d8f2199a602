using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Friends;

namespace Korvalo.Game.Online;

/// <summary>
/// Says which modes the player may enter yet. A mode opens once the player has come further in the main list of levels than
/// the place given here.
/// </summary>
public static class GameModeUnlock
{
    public const int RankedUnlockLevel = 88;
    public const int EventUnlockLevel = 28;
    public const int FriendsUnlockLevel = 8;
    public const int TournamentUnlockLevel = 68;
    public const int LeagueUnlockLevel = 48;
    public const int ChallengeUnlockLevel = 48;
    public const int BrasshavenUnlockLevel = 43;

    public static bool IsGameModeOpen(GameType type) => type switch
    {
        GameType.Tournament => IsPassed(TournamentUnlockLevel),
        GameType.Ranked => IsPassed(RankedUnlockLevel),
        GameType.Event => IsPassed(EventUnlockLevel),
        GameType.League => IsPassed(LeagueUnlockLevel),
        GameType.Challenges => IsPassed(ChallengeUnlockLevel),
        GameType.Brasshaven => IsPassed(BrasshavenUnlockLevel),
        GameType.FriendlyChallenge => PlayerPrefsHelper.HasAddedFriends
            || FriendListManager.HasFriends
            || IsPassed(FriendsUnlockLevel)
            || PlayfabLoginManager.PlayfabID.Length > 0,
        _ => true,
    };

    private static bool IsPassed(int level) => LevelDataManager.Instance?.GetHighestOpenLevelNumber() > level;
}
