/*
 * Numbers the kinds of challenges. ChallengeProgress splits saved ids such as "2_11" into these
 * numbers to see which kinds were won, so renumbering a member would credit old wins to another
 * kind.
 */
namespace Korvalo.Game.Data.Challenges;

/// <summary>The kinds of challenges. Saves and content hold the numbers.</summary>
public enum LevelChallengeType
{
    LowGravity = 0,
    HighGravity = 1,
    ZeroDeaths = 2,
    SpecificBike = 3,
    StuntRush = 4,
    BigHead = 5,
    DoubleTime = 6,
    StormEscape = 7,
    FullSteamAhead = 8,
    Flip = 9,
    Wheelie = 10,
    TimeLimit = 11,
    FuelHunt = 12,
    Airtime = 13,
    LimitedLives = 14,
    NoFrontWheel = 15,
    BigWheels = 16,
    AlwaysGrounded = 17,
    Trailer = 18,
    Reverse = 19,
    ControlsShuffle = 20,
    InvertedCamera = 21,
    DenseFog = 22,
    TiltedLevel = 23,
    ChaseTheFairy = 24,
    ExtraHazards = 25,
    ResizeBike = 26,
}
