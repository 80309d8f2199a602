using System.Collections.Concurrent;

namespace Korvalo.Backend;

/// <summary>How much somebody may do or take within a time. Each process counts for itself, and forgets it when it ends.</summary>
public sealed class Allowance(long most, TimeSpan period, TimeProvider clock)
{
    /// <summary>So many are remembered before those whose time is over are looked for.</summary>
    private const int MostNames = 10_000;

    private readonly ConcurrentDictionary<string, (DateTimeOffset Start, long Used)> _byName = new();
    private int _nextSweep = MostNames;

    /// <summary>False once it is used up: then nothing is taken.</summary>
    /// <param name="who">A player, a network, a mail address: whatever has an allowance of its own.</param>
    public bool TryTake(string who, long amount = 1)
    {
        DateTimeOffset now = clock.GetUtcNow();
        if (_byName.Count > _nextSweep) Sweep(now);
        while (true)
        {
            if (!_byName.TryGetValue(who, out var known))
            {
                if (amount > most) return false;
                if (_byName.TryAdd(who, (now, amount))) return true;
                continue;
            }

            (DateTimeOffset Start, long Used) next = now >= known.Start + period ? (now, amount) : (known.Start, known.Used + amount);
            if (next.Used > most) return false;
            if (_byName.TryUpdate(who, next, known)) return true;
        }
    }

    private void Sweep(DateTimeOffset now)
    {
        foreach ((string who, (DateTimeOffset start, _)) in _byName)
        {
            if (now >= start + period) _byName.TryRemove(who, out _);
        }

        _nextSweep = Math.Max(MostNames, 2 * _byName.Count);
    }
}
