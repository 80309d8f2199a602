/*
 * Checks timers, time formats, delayed actions and the calendar of seasons. RunFrames and
 * RunSeconds move the time of a stepped TestGame, so results can be compared closely; where real
 * time matters, a game with isStepped: false is used. Timer events and delayed actions note
 * themselves in _calls, whose order is then compared. The season tests pass a date directly or
 * override the current one through DateTimeProvider.
 */
using System.Numerics;
using Korvalo.Game.Data;
using Korvalo.Game.Shell.Timing;
using SeasonalEvent = Korvalo.Game.Data.GlobalSettings.SeasonalEvent;
using Timer = Korvalo.Game.Shell.Timing.Timer;

namespace Korvalo.Game.Tests.Shell;

public sealed class TimeTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _calls = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ACountdownTellsHowItGoesAndEndsOnce()
    {
        CountdownTimer timer = Listen(new CountdownTimer(TimeSpan.FromSeconds(2L)));
        timer.Start();
        // Ignored while the timer runs: start is noted once.
        timer.Start();
        _game.RunFrames();
        // One frame after the start slightly less than 2 s are left, which the format cuts to 1 s.
        Assert.Equal(["start", "00m 01s"], _calls);

        _game.World.Clock.Scale = 0f;
        _game.RunSeconds(5f);
        _game.World.Clock.Scale = 1f;
        timer.Pause();
        _game.RunSeconds(5f);
        timer.Resume();
        _game.RunSeconds(5f);
        // Over all these frames the text came only twice, and the end is told before the stop.
        Assert.Equal(["start", "00m 01s", "00m 00s", "end", "stop"], _calls);

        timer.Reset(TimeSpan.FromSeconds(9L));
        // Resume does not start a timer that has ended and been reset, so the 9 s stay whole.
        timer.Resume();
        _game.RunSeconds(1f);
        Assert.Equal(9d, timer.Time.TotalSeconds);
    }

    [Fact]
    public void ACountdownGoesOnWhileTheComputerSleeps()
    {
        using var game = new TestGame(isStepped: false);
        var timer = new CountdownTimer(TimeSpan.FromHours(1L));
        timer.Start();
        game.RunFrames();
        // Falls between two frames, so the next one must take off the whole gap of 1.2 s and not a
        // limited frame time.
        Thread.Sleep(1200);
        game.RunFrames();
        Assert.InRange(timer.Time.TotalSeconds, 0d, 3600d - 1.2d);
    }

    [Fact]
    public void TimersMayStartAndStopOthersWhileTheyTick()
    {
        var next = new CountdownTimer(TimeSpan.FromSeconds(1L), TimeSpan.Zero);
        var first = new CountdownTimer(TimeSpan.Zero);
        first.TimerEnd += next.Start;
        first.Start();
        _game.RunFrames();
        // first ends in this frame and starts next from within its own TimerEnd. next loses no
        // time in the same frame, so its Progress, the share of time left, is still 1.
        Assert.Equal((false, true, 1f), (first.IsRunning, next.IsRunning, next.Progress));
        _game.RunFrames();
        Assert.InRange(next.Progress, 0.9f, 0.99f);
    }

    [Fact]
    public void NeitherAPauseNorABrokenNeighbourHastensATimer()
    {
        // Taking time off TimeSpan.MinValue overflows; the other timer has to keep time all the
        // same.
        var broken = new CountdownTimer(TimeSpan.MinValue);
        var timer = new CountdownTimer(TimeSpan.FromSeconds(10L), TimeSpan.Zero);
        timer.Start();
        timer.Pause();
        broken.Start();
        timer.Start();
        _game.RunFrames();
        timer.Start();
        _game.RunSeconds(1f);
        // One second off ten, however often Start was called.
        Assert.Equal(9d, timer.Time.TotalSeconds, 1e-3);
    }

    /// <summary>
    /// The texts follow the order of formatters below. The dynamic form moves to larger units at an
    /// hour and at a day. 3630 s show how hours are treated: 60:30 counts on in minutes, while the
    /// form with three decimals drops them and gives 00:30.000.
    /// </summary>
    [Theory]
    [InlineData(59 * 60 + 59, "59m 59s", "00h 59m 59s", "59:59", "0d 00h 59m", "59:59.000")]
    [InlineData(60 * 60 + 30, "01h 00m", "01h 00m 30s", "60:30", "0d 01h 00m", "00:30.000")]
    [InlineData(24 * 3600 + 1800, "1d 00h", "24h 30m 00s", "1470:00", "1d 00h 30m", "30:00.000")]
    [InlineData(75.4321, "01m 15s", "00h 01m 15s", "1:15", "0d 00h 01m", "1:15.432")]
    public void SpansAreWritten(double seconds, string dynamic, string hours, string minutes, string days, string race)
    {
        ITimerFormatter[] formatters = [new TimerFormatter_DynamicDdHhMmSs(), new TimerFormatter_HhMmSs(), new TimerFormatter_MSs(), new TimerFormatter_DdHhMm(), new TimerFormatter_DynamicMmSsAndThreeDecimal()];
        Assert.Equal([dynamic, hours, minutes, days, race], formatters.Select(formatter => formatter.Format(TimeSpan.FromSeconds(seconds))));
        Assert.Equal("10:05.2", new TimerFormatter_DynamicMmSsAndOneDecimal().Format(TimeSpan.FromSeconds(605.25)));
    }

    [Fact]
    public void DelayedActionsReplaceEachOtherUnderOneNumber()
    {
        var delays = new DelayHandler();
        // The delay is still 0, so the action runs inside Invoke and nothing is left pending.
        delays.Invoke(() => _calls.Add("at once"));
        Assert.Equal((1, false), (_calls.Count, delays.HasPendingActions));

        delays.delay = 0.5f;
        delays.Invoke(() => _calls.Add("replaced"));
        // Takes the place of the action before it, as both leave out the number; the one under 1
        // is kept apart.
        delays.Invoke(() => _calls.Add($"0 {delays.HasPendingActions}"));
        delays.Invoke(() => _calls.Add($"1 {delays.HasPendingActions}"), 1);
        _game.RunSeconds(0.6f);
        // An action is no longer pending when it runs: the first still sees the one under 1, and
        // that one sees none.
        Assert.Equal(["at once", "0 True", "1 False"], _calls);
        Assert.False(delays.Reset());

        (delays.randomizeDelay, delays.minMaxDelay) = (true, new Vector2(0.1f, 0.2f));
        delays.Invoke(() => _calls.Add("never"));
        // True because something was cancelled; with nothing pending the result above was false.
        Assert.True(delays.Reset());
        _game.RunSeconds(1f);
        Assert.Equal(3, _calls.Count);
    }

    /// <summary>
    /// The closing midnight still belongs to a season: Christmas holds at 00:00:00 on 31 December
    /// and not a second later. ValentinesDay takes over from LNY at midnight on 12 February 2027,
    /// but in 2029 LNY comes after it, since its date moves from year to year.
    /// </summary>
    [Theory]
    [InlineData("2026-12-31T00:00:00", SeasonalEvent.Christmas)]
    [InlineData("2026-12-31T00:00:01", SeasonalEvent.None)]
    [InlineData("2026-07-17T00:00:00", SeasonalEvent.FriendWeek)]
    [InlineData("2026-11-01T00:00:00", SeasonalEvent.Halloween)]
    [InlineData("2027-02-11T23:59:59", SeasonalEvent.LNY)]
    [InlineData("2027-02-12T00:00:00", SeasonalEvent.ValentinesDay)]
    [InlineData("2029-02-14T12:00:00", SeasonalEvent.ValentinesDay)]
    [InlineData("2029-02-17T00:00:00", SeasonalEvent.LNY)]
    [InlineData("2030-04-25T00:00:00", SeasonalEvent.Easter)]
    [InlineData("2030-04-27T00:00:00", SeasonalEvent.CincoDeMayo)]
    [InlineData("2030-09-01T00:00:00", SeasonalEvent.None)]
    public void SeasonsBeginAndEndAtMidnight(string now, SeasonalEvent season) => Assert.Equal(season, GlobalSettings.FindSeason(DateTime.Parse(now)).Event);

    [Fact]
    public void DevelopersCanPretendADateOrASeason()
    {
        DateTimeProvider.OverrideCurrentTime(new DateTime(2026, 10, 20));
        Assert.Equal(new DateTime(2026, 10, 20), DateTimeProvider.GetCurrentTime().Date);
        // The date lies in Halloween, but no season is found until a GameData is in the game.
        Assert.Equal(SeasonalEvent.None, GlobalSettings.CurrentSeasonalEvent());

        GameData data = _game.Add(new GameData());
        Assert.Equal(SeasonalEvent.Halloween, GlobalSettings.CurrentSeasonalEvent());
        // A forced season wins over the date, which still lies in Halloween.
        data.ForcedSeasonalEvent = GlobalSettings.GetSeasonalEventDataByEvent(SeasonalEvent.Easter)!;
        Assert.Equal(SeasonalEvent.Easter, GlobalSettings.CurrentSeasonalEvent());

        data.ForcedSeasonalEvent = new GlobalSettings.SeasonalEventData();
        DateTimeProvider.OverrideCurrentTime(new DateTime(2030, 9, 1));
        // With no season on, the answer is TimeSpan.MinValue and not zero.
        Assert.Equal(TimeSpan.MinValue, GlobalSettings.GetRemainingSeasonalEventDuration());
    }

    [Fact]
    public void EasterFollowsTheMoon()
    {
        // 25 April in 2038 is the latest date possible. 2049 and 2076 are exceptions to Gauss's
        // rule, which without its correction gives the Sunday a week later.
        string[] sundays = ["2025-04-20", "2026-04-05", "2027-03-28", "2038-04-25", "2049-04-18", "2076-04-19", "2099-04-12"];
        Assert.Equal(sundays, sundays.Select(static day => EasterWeekProvider.GetEasterSunday(int.Parse(day[..4])).ToString("yyyy-MM-dd")));
        // Easter 2026 is on 5 April, so the week runs from the Sunday before, 29 March, up to and
        // including Easter Sunday.
        string[] days = ["2026-03-28", "2026-03-29", "2026-04-05", "2026-04-06"];
        Assert.Equal([false, true, true, false], days.Select(static day => EasterWeekProvider.IsEasterWeek(2026, DateTime.Parse(day))));
        Assert.False(EasterWeekProvider.IsEasterWeek(2100));
    }

    /// <summary>
    /// Returns the timer in its own type, so that a test can create, wire and keep a CountdownTimer
    /// in one statement.
    /// </summary>
    private T Listen<T>(T timer)
        where T : Timer
    {
        timer.TimerStart += () => _calls.Add("start");
        timer.TimerStop += () => _calls.Add("stop");
        timer.TimerEnd += () => _calls.Add("end");
        timer.TimerUpdateString += _calls.Add;
        return timer;
    }
}
