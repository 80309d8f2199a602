using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Tests;

/// <summary>Gathers what is logged about subjects whose name contains a text; other tests run at the same time.</summary>
internal sealed class LogListener : IDisposable
{
    private readonly string _subject;
    private readonly List<LogEntry> _entries = [];

    public LogListener(string subject)
    {
        _subject = subject;
        Log.Written += Hear;
    }

    public IReadOnlyList<LogEntry> Entries
    {
        get
        {
            lock (_entries) return [.. _entries];
        }
    }

    public void Dispose() => Log.Written -= Hear;

    private void Hear(LogEntry entry)
    {
        if (!entry.Subject.Contains(_subject, StringComparison.Ordinal)) return;
        lock (_entries) _entries.Add(entry);
    }
}
