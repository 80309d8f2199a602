namespace Korvalo.Game.Data;

public static partial class GlobalSettings
{
    /// <summary>The seasons that the game celebrates. Content holds the numbers.</summary>
    public enum SeasonalEvent
    {
        None = 0,
        Christmas = 1,
        Easter = 2,
        Halloween = 3,
        LNY = 4,
        ValentinesDay = 5,
        FriendWeek = 6,
        HarvestFestival = 7,
        DOTD = 8,
        NewYear = 9,
        StPatrick = 10,
        CincoDeMayo = 11,
        SummerKickoff = 12,
        KorvaloBirthday = 13,
    }
}
