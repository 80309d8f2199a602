using System.Collections.Concurrent;
using System.Data.Common;

namespace Korvalo.Server;

/// <summary>Tells whoever runs the server what went wrong, and once an hour how it is. What was refused is only counted: strangers ask for much.</summary>
internal sealed class Diary(ILogger log, string folder)
{
    /// <summary>Kinds of failures that are remembered. There are few; this is for messages that never come twice.</summary>
    private const int MostKinds = 100;

    private const long LittleSpace = 1L << 30;

    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(1);

    private readonly ConcurrentDictionary<string, long> _told = new();
    private long _answers, _refusals, _failures;

    public void CountAnswer() => Interlocked.Increment(ref _answers);

    public void CountRefusal() => Interlocked.Increment(ref _refusals);

    /// <summary>With a full disk or without its database, each call fails, and the log would fill the rest.</summary>
    public void Tell(Exception failure)
    {
        Interlocked.Increment(ref _failures);
        string kind = $"{failure.GetType()} {failure.Message}";
        long now = Environment.TickCount64;
        if (_told.TryGetValue(kind, out long last) && now - last < Pause.TotalMilliseconds) return;
        if (_told.Count > MostKinds) _told.Clear();
        _told[kind] = now;

        // Where it happened only matters for mistakes in the program.
        if (failure is DbException or IOException) log.LogError("The store fails: {Reason}", Explain(failure));
        else log.LogError(failure, "A call has failed.");
    }

    /// <param name="listeners">Players who are there.</param>
    public void Sum(int listeners)
    {
        long free = new DriveInfo(folder).AvailableFreeSpace;
        log.LogInformation(
            "{Listeners} players are there. Since the last time: {Answers} answers, {Refusals} refusals, {Failures} failures. The disk has {Free} MB left.",
            listeners, Interlocked.Exchange(ref _answers, 0), Interlocked.Exchange(ref _refusals, 0), Interlocked.Exchange(ref _failures, 0), free >> 20);
        if (free < LittleSpace) log.LogWarning("The disk is nearly full. Then nothing is kept any more.");
    }

    /// <summary>The reason, and the reason for that.</summary>
    public static string Explain(Exception failure) =>
        failure.GetBaseException() is { } first && first != failure ? $"{failure.Message} {first.Message}" : failure.Message;
}
