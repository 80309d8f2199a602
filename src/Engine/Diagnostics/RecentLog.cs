namespace Korvalo.Engine.Diagnostics;

/// <summary>Keeps the last log entries, for those who come later to read them.</summary>
public sealed class RecentLog(int capacity)
{
    private readonly LogEntry[] _entries = new LogEntry[capacity];
    private readonly Lock _gate = new();
    private long _count;

    public void Add(in LogEntry entry)
    {
        lock (_gate) _entries[_count++ % _entries.Length] = entry;
    }

    /// <summary>Fills the list with what is kept, oldest first.</summary>
    public void CopyTo(List<LogEntry> entries)
    {
        entries.Clear();
        lock (_gate)
        {
            for (long i = Math.Max(0, _count - _entries.Length); i < _count; i++) entries.Add(_entries[i % _entries.Length]);
        }
    }
}
