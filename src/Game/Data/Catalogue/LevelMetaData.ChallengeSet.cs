/*
 * Cast to int, a value is an index into LevelChallengeSets.
 */
namespace Korvalo.Game.Data.Catalogue;

public sealed partial class LevelMetaData
{
    public enum ChallengeSet
    {
        Set1 = 0,
        Set2 = 1,
        Set3 = 2,
    }
}
