namespace Korvalo.Engine.Diagnostics;

/// <summary>One line of the log. The subject is the object or file that it speaks of.</summary>
public readonly record struct LogEntry(LogLevel Level, string Message, string Subject, Exception? Exception)
{
    public override string ToString()
    {
        string text = Subject.Length > 0 ? $"{Subject}: {Message}" : Message;
        return Exception is null ? text : $"{text} {Exception}";
    }
}
