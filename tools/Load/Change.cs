using System.Diagnostics;
using Korvalo.Backend.Client;

namespace Korvalo.Load;

/// <summary>
/// Players challenge friends by an address that two servers share, while one of the two is killed and started again. Each challenge that was
/// acknowledged must reach the friend, and nobody should have to try anything twice.
/// </summary>
internal static class Change
{
    private const int Players = 200, Kills = 6;
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1), Absence = TimeSpan.FromSeconds(2);

    public static async Task<int> TryAsync(ServerProcess[] servers, int levels)
    {
        using var relay = new Relay([.. servers.Select(static server => server.Address)]);
        var pairs = new Pair[Players];
        await Parallel.ForAsync(0, Players, async (i, _) => pairs[i] = await Pair.MeetAsync(relay.Address, relay.Address, i, levels));
        using var stop = new CancellationTokenSource();
        Task[] listening = [.. pairs.Select(pair => pair.ListenAsync(stop.Token))];
        await Task.WhenAll(pairs.Select(static pair => pair.IsListening));

        Figures answered = new("challenges: answered"), told = new("challenges: friend told");
        long start = Stopwatch.GetTimestamp();
        Task killing = KillAsync(servers);
        await Task.WhenAll(pairs.Select(async pair =>
        {
            await Task.Delay(Pause * Random.Shared.NextDouble());
            for (; !killing.IsCompleted; await Task.Delay(Pause))
            {
                try
                {
                    await pair.ChallengeAsync(answered, told);
                }
                catch (Exception exception) when (exception is NoAnswerException or TimeoutException)
                {
                    answered.AddMissing();
                }
            }
        }));
        await killing;
        foreach (Figures each in (Figures[])[answered, told]) each.Print(Stopwatch.GetElapsedTime(start));
        await stop.CancelAsync();
        await Task.WhenAll(listening);
        Console.WriteLine($"killed {Kills} times: {answered.Missing} of {answered.Count + answered.Missing} challenges failed or never arrived");
        return answered.Missing == 0 ? 0 : 1;
    }

    private static async Task KillAsync(ServerProcess[] servers)
    {
        for (int kill = 0; kill < Kills; kill++)
        {
            ServerProcess server = servers[kill % servers.Length];
            await Task.Delay(Pause + TimeSpan.FromSeconds(Random.Shared.NextDouble()));
            server.Kill();
            await Task.Delay(Absence);
            server.Restart();
            await server.WaitUntilReadyAsync();
        }
    }
}
