namespace Korvalo.Load;

/// <summary>
/// Players challenge friends by an address that two servers share, while one of the two is killed and started again. Each challenge that was
/// acknowledged must reach the friend, and nobody should have to try anything twice.
/// </summary>
internal static class Change
{
    private const int Players = 200, Kills = 6;
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1), Absence = TimeSpan.FromSeconds(2);

    public static async Task<int> TryAsync(Servers servers)
    {
        using var relay = new Relay(servers.Addresses);
        await using Crowd crowd = await Crowd.GatherAsync([relay.Address], Players, Servers.Levels);
        Figures answered = new("challenges: answered"), told = new("challenges: friend told");
        Task killing = KillAsync(servers.All);
        TimeSpan took = await crowd.ActAsync(pair => pair.ChallengeAsync(answered, told), Pause, _ => killing.IsCompleted, answered);
        await killing;
        foreach (Figures each in (Figures[])[answered, told]) each.Print(took);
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
