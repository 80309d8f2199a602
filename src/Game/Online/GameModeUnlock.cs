using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Online;

/// <summary>
/// Says which modes the player may enter yet. A mode opens once the player has come further in the main list of levels than
/// the place given here.
/// </summary>
public static class GameModeUnlock
{
    public static readonly int RankedUnlockLevel = 88;
    public static readonly int EventUnlockLevel = 28;
    public static readonly int FriendsUnlockLevel = 8;
    public static readonly int TournamentUnlockLevel = 68;
    public static readonly int LeagueUnlockLevel = 48;
    public static readonly int ChallengeUnlockLevel = 48;
    public static readonly int BrasshavenUnlockLevel = 43;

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
