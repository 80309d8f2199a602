/*
 * Checks what the game reports about levels, bike parts, gems and events by reading its own log.
 * While a test runs, logging is switched on and Hear collects each informational message, stripped
 * of its surroundings, in a list that the tests compare with the expected notes. One test goes
 * further and asks a local service which counts have reached it. Logging and the subscription are
 * static, so Dispose has to undo both.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Online;

public sealed class AnalyticsTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _notes = [];

    public AnalyticsTests()
    {
        D.LoggingEnabled = true;
        FirebaseCommon.Initialize();
        // Listening starts only after Initialize, so nothing logged during the start can shift the
        // positions that the tests count on.
        Log.Written += Hear;
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        D.LoggingEnabled = false;
        _game.Dispose();
    }

    [Fact]
    public void LevelsAreNotedByTheirCodeAndCountedWithFourDigits()
    {
        // With this setting a level start gives two notes, one with the plain code and one with
        // the code filled up to four digits, as 12 becomes 0012. The empty code gives none, and
        // the lost tournament level gives the other three, which makes five.
        SharedSettings.IsGatheringRealTimeDatabaseLevelData = 1;
        FirebaseAnalytics.SetLevelStarted("12", isSecondRound: true);
        FirebaseAnalytics.SetLevelStarted("", isSecondRound: true);
        FirebaseAnalytics.SetTournamentLevelFinished(7, 2, won: false);
        Assert.Equal("gameplay / level_started = 12_v2", _notes[0]);
        Assert.Contains("\"paramname\":\"lvl_v2_0012\"", _notes[1], StringComparison.Ordinal);
        Assert.Equal(["gameplay / tournament_failed = 7_2", "gameplay / tournament_failed = any_tournament_failed"], _notes[2..4]);
        Assert.Equal(5, _notes.Count);
    }

    [Fact]
    public async Task WhatHappensBeforeTheLoginIsCountedAfterIt()
    {
        using var service = new LocalService();
        service.Serve();
        _game.Add(new LocalDataManager()).LoadImmediate();
        _game.Add(new LevelDataManager()).LoadImmediate();
        SharedSettings.IsGatheringRealTimeDatabaseLevelData = 1;
        FirebaseAnalytics.SetLevelStarted("1", isSecondRound: false);
        PlayfabLoginManager.Login(forceLogin: true);
        _game.RunUntil(static () => PlayfabLoginManager.IsLoggedIn);
        // The login alone has not brought the first start to the service yet. Once the second is
        // reported, both have to arrive, so the one from before the login was kept and not
        // dropped.
        Assert.Empty(await service.FindMoments());
        FirebaseAnalytics.SetLevelStarted("2", isSecondRound: false);
        _game.RunUntil(() => service.FindMoments().Result.Count == 2);
    }

    [Fact]
    public void OfTheLevelsOfABikePartSomeAreNoted()
    {
        // Of the eleven levels from 0 to 10 only 1, 5 and 10 leave a note. Removing
        // "big_red_topspeed" also checks the spelling of the name: any other form would stay in
        // the text and fail the comparison.
        for (int level = 0; level <= 10; level++) FirebaseAnalytics.SetBikePartUpgraded("Big Red", BikeStats.TopSpeed, level);
        Assert.Equal(["level_1_", "level_5_", "level_10_"], _notes.Select(static note => note.Split(" = ")[1].Replace("big_red_topspeed", "", StringComparison.Ordinal)));
    }

    /// <summary>
    /// A group includes its lower bound: 35 belongs to "35 - 50" and 150 to "over_150". Level 11
    /// isn't one at which gems are noted, so its list stays empty.
    /// </summary>
    [Theory]
    [InlineData("10", 4, "lvl10_under_5")]
    [InlineData("10", 35, "lvl10_35 - 50")]
    [InlineData("25", 14, "lvl25_10 - 20")]
    [InlineData("10", 150, "lvl10_over_150")]
    [InlineData("11", 150, null)]
    public void GemsAreNotedInGroups(string level, int gems, string? noted)
    {
        _game.Add(new LocalDataManager()).TotalGemsGained = gems;
        FirebaseAnalytics.SetTotalGemsAtLevel(level);
        Assert.Equal(noted is null ? [] : [$"economy / total_gems_at_level = {noted}"], _notes);
    }

    [Fact]
    public void WhoeverRunsTheServerLearnsWhatEventsGiveOnceHeAsksForIt()
    {
        _game.Add(new LocalDataManager());
        EventRewardLadderData ladder = new() { ID = 1, EventName = "Tin Parade", rewards = [new EventRewardStepData()] };
        EventDataManager events = _game.Add(new EventDataManager { EventData = new() { EventsInRotation = [ladder], EventBank = [ladder] } });
        events.ResetEvent();
        // The same step is claimed twice, first without the setting and then with it. Clearing the
        // notes in between keeps each round to its own claim.
        foreach (bool isAsked in (ReadOnlySpan<bool>)[false, true])
        {
            _notes.Clear();
            SharedSettings.GatherEventRealtimeData = isAsked;
            events.OnRewardClaimed(0);
            Assert.Equal(isAsked, _notes.Exists(static note => note.Contains("\"eventname\":\"event_claim_data/Tin_Parade\"", StringComparison.Ordinal)));
        }
    }

    /// <summary>
    /// Takes the first line of a message and cuts it at the first "] " only, so a later one stays
    /// in the text. An informational message without that mark would throw here.
    /// </summary>
    private void Hear(Engine.Diagnostics.LogEntry entry)
    {
        // What was said stands between who said it and where.
        if (entry.Level == LogLevel.Information) _notes.Add(entry.Message.Split('\n')[0].Split("] ", 2)[1]);
    }
}
