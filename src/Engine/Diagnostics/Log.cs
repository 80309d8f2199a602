namespace Korvalo.Engine.Diagnostics;

/// <summary>The one log of the process. Entries may come from any thread; whoever listens sorts out the threads.</summary>
public static class Log
{
    static Log()
    {
        AppDomain.CurrentDomain.UnhandledException += static (_, news) =>
            Write(LogLevel.Exception, "Nobody caught this failure.", exception: news.ExceptionObject as Exception);
        TaskScheduler.UnobservedTaskException += static (_, news) =>
            Write(LogLevel.Exception, "Work beside the game failed, and nobody asked for its result.", exception: news.Exception);
    }

    /// <summary>Hears every entry, on the thread that wrote it. Without a listener entries go to the error stream.</summary>
    public static event Action<LogEntry>? Written;

    /// <summary>What was logged last.</summary>
    public static RecentLog Recent { get; } = new(200);

    public static void Information(string message, object? subject = null) => Write(LogLevel.Information, message, subject);

    public static void Warning(string message, object? subject = null) => Write(LogLevel.Warning, message, subject);

    public static void Error(string message, object? subject = null) => Write(LogLevel.Error, message, subject);

    public static void Exception(Exception exception, object? subject = null, string message = "failed") =>
        Write(LogLevel.Exception, message, subject, exception);

    public static void Write(LogLevel level, string message, object? subject = null, Exception? exception = null)
    {
        var entry = new LogEntry(level, message, subject?.ToString() ?? "", exception);
        Recent.Add(entry);
        if (Written is { } listeners) listeners(entry);
        else Print(entry);
    }

    /// <summary>Writes to the error stream. It may lie on a full disk, and whoever logs has trouble enough already.</summary>
    public static void Print(LogEntry entry)
    {
        try
        {
            Console.Error.WriteLine(entry);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Recent has it.
        }
    }
}
