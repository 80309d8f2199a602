namespace Korvalo.Load;

/// <summary>What one server with its store in a file can do for players on this machine.</summary>
/// <param name="Listeners">Players out of a thousand who still listen after as many others have done all they could.</param>
/// <param name="CallsPerSecond">As many as it answers when nobody pauses.</param>
/// <param name="SlowestOfHundred">Milliseconds that the slowest of a hundred challenges takes, while they send a hundred a second and the server has run for a moment.</param>
/// <param name="BytesPerPlayer">Memory for each who listens.</param>
public sealed record ServerFigures(int Listeners, double CallsPerSecond, double SlowestOfHundred, double BytesPerPlayer)
{
    private const int Players = 1000;

    /// <summary>A challenge and its end are two.</summary>
    private const int CallsForEach = 2;

    private static readonly TimeSpan During = TimeSpan.FromSeconds(10), Pause = TimeSpan.FromSeconds(10), WarmUp = TimeSpan.FromSeconds(2);

    /// <param name="program">The server's assembly.</param>
    public static async Task<ServerFigures> MeasureAsync(string program)
    {
        using var servers = new Servers(program, count: 1);
        await servers.WaitUntilReadyAsync();
        long memory = servers.All[0].Memory;
        await using Crowd crowd = await Crowd.GatherAsync(servers.Addresses, Players, Servers.Levels);
        memory = servers.All[0].Memory - memory;

        // Both programs still compile in the first moments.
        Figures warm = new("warm"), calm = new("calm"), busy = new("busy"), told = new("told");
        await crowd.ActAsync(pair => pair.ChallengeAsync(warm, told), WarmUp, static passed => passed > WarmUp, warm);
        await crowd.ActAsync(pair => pair.ChallengeAsync(calm, told), Pause, static passed => passed > During, calm);
        TimeSpan took = await crowd.ActAsync(pair => pair.ChallengeAsync(busy, told), TimeSpan.Zero, static passed => passed > During, busy);
        return new ServerFigures(crowd.Listeners, CallsForEach * busy.Count / took.TotalSeconds, calm.SlowestOfHundred, (double)memory / Players);
    }
}
