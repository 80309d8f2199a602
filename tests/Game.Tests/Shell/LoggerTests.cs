/*
 * Checks which messages are written, how they are worded and which of them LogService keeps. Hear
 * collects the text that Log.Written raises during a test, and the tests compare that list or
 * LogService.Logs with what they sent. Both events are static and outlive a test instance, so
 * whoever subscribes has to unsubscribe.
 */
using System.Collections;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Tests.Shell;

public sealed class LoggerTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _written = [];

    public LoggerTests() => Log.Written += Hear;

    public void Dispose()
    {
        // Unsubscribing first keeps out whatever is written while the game is disposed.
        Log.Written -= Hear;
        _game.Dispose();
    }

    [Fact]
    public void OnlyErrorsPassWhileTheSwitchIsOff()
    {
        D.Log("nobody reads this");
        D.LogWarning("nor this");
        D.LogError("Slow creation!");
        // Assert.Single also proves that neither of the two messages before the error was written.
        Assert.StartsWith("[LoggerTests] Slow creation!\n<a href=\"/tests/Game.Tests/Shell/LoggerTests.cs\" line=\"", Assert.Single(_written), StringComparison.Ordinal);
        Assert.Matches("\">/tests/Game.Tests/Shell/LoggerTests.cs:[0-9]+</a>$", _written[0]);

        D.LoggingEnabled = true;
        D.Log("now it counts");
        Assert.Equal(1, _game.World.Preferences.GetInteger("DebugLoggingEnabled"));
        D.LoggingEnabled = false;
        D.Log("and now no more");
        // The second entry is the one sent while the switch was on.
        Assert.Equal(2, _written.Count);
    }

    [Fact]
    public void KeepsWhatWentWrongOnTheMainThread()
    {
        var told = new List<string>();
        void Tell(Korvalo.Game.Shell.LogEntry entry)
        {
            told.Add(entry.message);
            // A listener that fails itself must not stop the caller, nor be told of its own
            // exception, which could go round without end.
            throw new InvalidOperationException("The page is broken.");
        }

        LogService.OnErrorLogged += Tell;
        Log.Warning("no error");
        Thread worker = new(static () => Log.Error("not here"));
        worker.Start();
        // The worker's error has surely been raised by now, so its absence below is no matter of
        // timing.
        worker.Join();
        // Run takes the first step at once, so Fail has thrown before Tell is unsubscribed.
        CoroutineRunner.Run(Fail());
        LogService.OnErrorLogged -= Tell;

        Assert.Equal("A routine failed and ends. InvalidOperationException: no road", Assert.Single(told));
        Assert.Equal(LogLevel.Exception, LogService.Logs[0].type);
        Assert.Contains(nameof(Fail), LogService.Logs[0].stackTrace);
        // These are the routine's failure and Tell's own exception; the warning and the worker's
        // error are not kept.
        Assert.Equal(2, LogService.Logs.Count);
    }

    [Fact]
    public void ErrorsSayWhatTheyAreAbout()
    {
        Log.Error("This file can't be read.", "levels/3.json");
        D.LogError("no goal", "a level");
        Assert.Equal("levels/3.json: This file can't be read.", LogService.Logs[0].message);
        Assert.StartsWith("[LoggerTests] no goal\n<a", LogService.Logs[1].message, StringComparison.Ordinal);
    }

    private static IEnumerator Fail()
    {
        // The yield makes this an iterator, so the exception comes with the first step and not
        // when Fail() is called.
        yield return Throw();
        static object Throw() => throw new InvalidOperationException("no road");
    }

    private void Hear(Korvalo.Engine.Diagnostics.LogEntry entry) => _written.Add(entry.Message);
}
