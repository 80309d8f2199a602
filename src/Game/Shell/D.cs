using System.Runtime.CompilerServices;

namespace Korvalo.Game.Shell;

/// <summary>
/// The game's log. Entries say who wrote them and where. Information and warnings are only written while the developers'
/// switch is on; errors always.
/// </summary>
public static class D
{
    private const string Preference = "DebugLoggingEnabled";
    private const string LinkEnd = "</a>";

    private static bool? _loggingEnabled;

    /// <summary>The developers' switch, kept among the preferences.</summary>
    public static bool LoggingEnabled
    {
        get => _loggingEnabled ?? CacheLoggingEnabled();
        set
        {
            _loggingEnabled = value;
            GameWorld.Current.Preferences.Set(Preference, value ? 1 : 0);
        }
    }

    /// <param name="context">The object that the message is about.</param>
    public static void Log(string message, object? context = null, [CallerFilePath] string callerPath = "", [CallerLineNumber] int callerLine = 0)
    {
        if (LoggingEnabled) Engine.Diagnostics.Log.Information(BuildMessage(message, callerPath, callerLine), context);
    }

    /// <inheritdoc cref="Log"/>
    public static void LogWarning(string message, object? context = null, [CallerFilePath] string callerPath = "", [CallerLineNumber] int callerLine = 0)
    {
        if (LoggingEnabled) Engine.Diagnostics.Log.Warning(BuildMessage(message, callerPath, callerLine), context);
    }

    /// <inheritdoc cref="Log"/>
    public static void LogError(string message, object? context = null, [CallerFilePath] string callerPath = "", [CallerLineNumber] int callerLine = 0) =>
        Engine.Diagnostics.Log.Error(BuildMessage(message, callerPath, callerLine), context);

    /// <summary>Whether a message was written here, and so says who wrote it and where.</summary>
    internal static bool IsSigned(string message) => message.EndsWith(LinkEnd, StringComparison.Ordinal);

    internal static bool CacheLoggingEnabled()
    {
        // Before there is a world nobody has switched it on.
        if (!GameWorld.IsEntered) return false;
        _loggingEnabled = GameWorld.Current.Preferences.GetInteger(Preference) == 1;
        return _loggingEnabled.Value;
    }

    private static string BuildMessage(string message, string path, int line)
    {
        string caller = GetCallerName(path);
        string prefix = caller.Length > 0 ? $"[{caller}] " : "";
        return $"{prefix}{message}\n<a href=\"{path}\" line=\"{line}\">{path}:{line}{LinkEnd}";
    }

    /// <summary>Each class has a file of its name; one that is spread over several has more behind a point.</summary>
    private static string GetCallerName(string path)
    {
        string file = Path.GetFileName(path);
        int end = file.IndexOf('.', StringComparison.Ordinal);
        return end < 0 ? file : file[..end];
    }
}
