using System.Net;
using System.Net.Sockets;

namespace Korvalo.Load;

/// <summary>Servers on this machine with made-up content and a folder of their own, until it is disposed.</summary>
public sealed class Servers : IDisposable
{
    /// <summary>Levels that their players may race on.</summary>
    public const int Levels = 170;

    private static readonly string[] NoLimits =
    [
        "--Limits:CallsPerSecond=100000", "--Limits:LoginsPerMinute=1000000", "--Limits:DrivesPerMinute=1000000", "--Limits:MegabytesPerDay=1000000",
        "--Limits:ListenersPerNetwork=1000000",
    ];

    /// <param name="program">The server's assembly.</param>
    /// <param name="options">Settings of the servers. More than one needs "--Postgres=...".</param>
    /// <param name="hasLimits">Nobody may do more than usual, and drives ship as they do with the game. Without, players do what they can.</param>
    public Servers(string program, int count, IEnumerable<string>? options = null, bool hasLimits = false)
    {
        SampleContent.Write(Folder, Levels, drivesPerLevel: hasLimits ? 6 : 0);
        string[] all = [$"--Content={Folder}", $"--Folder={Folder}", .. hasLimits ? [] : NoLimits, .. options ?? []];
        All = [.. Enumerable.Range(0, count).Select(_ => new ServerProcess(program, FindPort(), all))];
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("korvalo-load-").FullName;

    public ServerProcess[] All { get; }

    public Uri[] Addresses => [.. All.Select(static server => server.Address)];

    public Task WaitUntilReadyAsync() => Task.WhenAll(All.Select(static server => server.WaitUntilReadyAsync()));

    public void Dispose()
    {
        foreach (ServerProcess server in All) server.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    /// <summary>One that nobody listens on.</summary>
    private static int FindPort()
    {
        using var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        return ((IPEndPoint)door.LocalEndpoint).Port;
    }
}
