/*
 * Exercises LevelMetaData inside a fresh TestGame: its static arrival and end events, star times,
 * challenge sets and the name check for designers. A level is added to the game, acted on, and
 * then judged by its return values or by the messages gathered in game.Errors. The events outlive
 * a game, so the test that subscribes to them also unsubscribes.
 */
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Game.Tests.Data;

public sealed class LevelMetaDataTests
{
    [Fact]
    public void ALevelTellsWhenItComesAndGoes()
    {
        using var game = new TestGame();
        var told = new List<string>();
        LevelMetaData.NewMetaDataLoaded += NoteArrival;
        LevelMetaData.MetaDataDestroyed += NoteEnd;
        var level = new LevelMetaData { Name = "Red Mule Hill", TargetTimeFor3Stars = 60, Difficulty = Difficulty.Hard };
        game.Add(level);
        level.Object.Destroy();
        // Frames run before the handlers are removed, so that the end of the destroyed object can
        // still be heard.
        game.RunFrames();
        LevelMetaData.NewMetaDataLoaded -= NoteArrival;
        LevelMetaData.MetaDataDestroyed -= NoteEnd;

        Assert.Equal(["+Red Mule Hill", "-Red Mule Hill"], told);
        // The index is the number of stars. Three stars take the 60 set above, each star fewer on
        // Hard allows 10 more, and zero stars have no target and give 0.
        Assert.Equal([0, 80, 70, 60], Enumerable.Range(0, 4).Select(level.GetTargetTime));

        void NoteArrival(LevelMetaData data) => told.Add("+" + data.Name);
        void NoteEnd(LevelMetaData data) => told.Add("-" + data.Name);
    }

    [Fact]
    public void ItsChallengesAreItsOwnRules()
    {
        using var game = new TestGame();
        var rule = new FuelHuntChallenge { FullTankTime = 7f };
        LevelMetaData level = game.Add(new LevelMetaData { LevelChallengeSets = [new() { Challenges = [rule] }, new()] });
        var played = Assert.IsType<FuelHuntChallenge>(Assert.Single(level.GetChallenges(0)!));
        // The level hands out a copy: a different object from the rule, with the same tank time.
        Assert.Equal((false, 7f), (played == rule, played.FullTankTime));
        Assert.Empty(level.GetChallenges(1)!);
        Assert.Equal((true, false), (level.FuelChallengeSelected, level.FairyChallengeSelected));
        Assert.Empty(game.Errors);
        // Set 1 exists but is empty, which gives an empty result without an error. Index 2 lies
        // past both sets, which gives null and one error.
        Assert.Null(level.GetChallenges(2));
        Assert.Contains("Challenge not found", Assert.Single(game.Errors), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("Neon Encore", "Name unavailable. Pack: 1, level: Neon Encore, 12")]
    [InlineData("The Hill", "similar to existing levels:\nPack: 1, level: Red Mule Hill, 4\n")]
    [InlineData("The Harbour", "The Harbour is available")]
    [InlineData("A Name That Nobody Can Read", "Current length: 27")]
    public void DesignersLearnWhetherANameIsFree(string name, string answer)
    {
        using var game = new TestGame();
        game.Add(new LevelMetaData { Name = name }).CheckNameAvailability();
        // Good and bad answers alike arrive as errors, so a free name is looked for there too.
        Assert.Contains(game.Errors, error => error.Contains(answer, StringComparison.Ordinal));
    }
}
