using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Friends;

namespace Korvalo.Game.Online;

/// <summary>
/// Says which modes the player may enter yet. A mode opens once the player has come further in the main list of levels than
/// the place given here. Where the list ends before that, its last level opens what is left: no mode waits for levels that are still to be made.
/// </summary>
public static class GameModeUnlock
{
    public static int RankedUnlockLevel => CapAtEnd(88);
    public static int EventUnlockLevel => CapAtEnd(28);
    public static int FriendsUnlockLevel => CapAtEnd(8);
    public static int TournamentUnlockLevel => CapAtEnd(68);
    public static int LeagueUnlockLevel => CapAtEnd(48);
    public static int ChallengeUnlockLevel => CapAtEnd(48);
    public static int BrasshavenUnlockLevel => CapAtEnd(43);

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

    private static int CapAtEnd(int level) => LevelDataManager.Instance is { } levels && FindEnd(levels) is > 0 and var end ? Math.Min(level, end - 1) : level;

    /// <summary>Where the list ends, or did when the player got there: a later game with more levels locks nothing that was open.</summary>
    private static int FindEnd(LevelDataManager levels)
    {
        if (PlayerPrefsHelper.ReachedEndOfLevels is > 0 and var reached) return reached;
        int last = levels.GetLastOrderNumber();
        if (last > 0 && levels.GetHighestOpenLevelNumber() >= last) PlayerPrefsHelper.ReachedEndOfLevels = last;
        return last;
    }

    private static bool IsPassed(int level) => LevelDataManager.Instance?.GetHighestOpenLevelNumber() > level;
}
