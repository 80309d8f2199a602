using System.Diagnostics;
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Shell;

/// <summary>Keeps everything that went wrong on the main thread, so that developers can read it in the game.</summary>
public static class LogService
{
    private static readonly List<LogEntry> Entries = [];

    private static int _mainThread;
    private static bool _initialized;
    private static bool _isTelling;

    public static event Action<LogEntry>? OnErrorLogged;

    /// <summary>Oldest first.</summary>
    public static IReadOnlyList<LogEntry> Logs => Entries;

    /// <summary>Listens from now on to what this thread logs.</summary>
    public static void Init()
    {
        _mainThread = Environment.CurrentManagedThreadId;
        if (_initialized) return;
        _initialized = true;
        Log.Written += HandleLog;
    }

    public static void Shutdown()
    {
        if (!_initialized) return;
        _initialized = false;
        Log.Written -= HandleLog;
    }

    public static void ClearAll() => Entries.Clear();

    private static void HandleLog(Engine.Diagnostics.LogEntry news)
    {
        // Once somebody listens, the log leaves the error stream to them. Whoever starts the game in a terminal looks there.
        Log.Print(news);
        if (news.Level is LogLevel.Warning or LogLevel.Information || Environment.CurrentManagedThreadId != _mainThread) return;

        LogEntry entry = Describe(news);
        Entries.Add(entry);
        Tell(entry);
    }

    private static LogEntry Describe(in Engine.Diagnostics.LogEntry news)
    {
        // The game's own messages tell where they come from. Others speak of "this file", and somebody has to say which.
        string message = news.Subject.Length == 0 || D.IsSigned(news.Message) ? news.Message : $"{news.Subject}: {news.Message}";
        Exception? exception = news.Exception;
        if (exception is not null) message += $" {exception.GetType().Name}: {exception.Message}";
        string stackTrace = exception?.StackTrace ?? new StackTrace(skipFrames: 3, fNeedFileInfo: true).ToString();
        return new LogEntry(message, stackTrace, news.Level, DateTime.Now);
    }

    /// <summary>Listeners that fail log that themselves; they must not be told of it in turn.</summary>
    private static void Tell(LogEntry entry)
    {
        if (_isTelling) return;
        _isTelling = true;
        Callbacks.Raise(OnErrorLogged, entry);
        _isTelling = false;
    }
}
