/*
 * Checks that ChallengeFit.FindMisfit returns null for rules that can hold together and something
 * else for the rest.
 */
using Korvalo.Forge.Levels;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Tests.Levels;

public sealed class ChallengeFitTests
{
    [Theory]
    [InlineData("LowGravity", true)]
    [InlineData("BigHead TimeLimit ZeroDeaths", true)]
    [InlineData("", false)]
    [InlineData("SpecificBike SpecificBike", false)]
    [InlineData("HighGravity TimeLimit LowGravity", false)]
    [InlineData("AlwaysGrounded Wheelie", false)]
    public void RulesThatFightEachOtherAreRefused(string rules, bool isFair)
    {
        // Without RemoveEmptyEntries the empty string would give one empty name, and Enum.Parse
        // would throw on it.
        LevelChallengeType[] types = [.. rules.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<LevelChallengeType>)];
        Assert.Equal(isFair, ChallengeFit.FindMisfit(types) is null);
    }
}
