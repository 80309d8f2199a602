using System.Diagnostics;
using Korvalo.Backend.Client;

namespace Korvalo.Load;

/// <summary>Players, each with a friend who listens until it is disposed.</summary>
internal sealed class Crowd : IAsyncDisposable
{
    private readonly Pair[] _pairs;
    private readonly CancellationTokenSource _end = new();
    private readonly Task _listening;

    private Crowd(Pair[] pairs)
    {
        _pairs = pairs;
        _listening = Task.WhenAll(pairs.Select(pair => pair.ListenAsync(_end.Token)));
    }

    /// <summary>Friends whose line to a server is open.</summary>
    public int Listeners => _pairs.Count(static pair => pair.IsHeard);

    /// <param name="addresses">Friends sit at different ones, if there are several.</param>
    public static async Task<Crowd> GatherAsync(Uri[] addresses, int players, int levels)
    {
        var pairs = new Pair[players];
        await Parallel.ForAsync(0, players, new ParallelOptions { MaxDegreeOfParallelism = 32 }, async (i, _) =>
        {
            pairs[i] = await Pair.MeetAsync(addresses[i % addresses.Length], addresses[(i + 1) % addresses.Length], i, levels);
        });
        var crowd = new Crowd(pairs);
        await Task.WhenAll(pairs.Select(static pair => pair.IsListening));
        return crowd;
    }

    /// <summary>Each player does something once per pause, or as soon as there was an answer. Returns how long it took.</summary>
    /// <param name="figures">Told when there was no answer.</param>
    public async Task<TimeSpan> ActAsync(Func<Pair, Task> act, TimeSpan pause, Func<TimeSpan, bool> isOver, Figures figures)
    {
        long start = Stopwatch.GetTimestamp();
        await Task.WhenAll(_pairs.Select(async pair =>
        {
            for (TimeSpan next = pause * Random.Shared.NextDouble(); ; next += pause)
            {
                if (next - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } early) await Task.Delay(early);
                if (isOver(Stopwatch.GetElapsedTime(start))) break;
                try
                {
                    await act(pair);
                }
                catch (Exception exception) when (exception is NoAnswerException or TimeoutException)
                {
                    figures.AddMissing();
                }
            }
        }));
        return Stopwatch.GetElapsedTime(start);
    }

    public async ValueTask DisposeAsync()
    {
        await _end.CancelAsync();
        await _listening;
        _end.Dispose();
    }
}
