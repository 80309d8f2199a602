using System.Net;
using System.Net.Sockets;

namespace Korvalo.Load;

/// <summary>Servers on this machine with made-up content and a folder of their own, until it is disposed.</summary>
public sealed class Servers : IDisposable
{
    /// <summary>Levels that their players may race on.</summary>
    public const int Levels = 170;

    private readonly string _folder = Directory.CreateTempSubdirectory("korvalo-load-").FullName;

    /// <param name="program">The server's assembly.</param>
    /// <param name="options">Settings of the servers. More than one needs "--Postgres=...".</param>
    public Servers(string program, int count, params IEnumerable<string> options)
    {
        SampleContent.Write(_folder, Levels, drivesPerLevel: 0);
        All = [.. Enumerable.Range(0, count).Select(_ => new ServerProcess(program, FindPort(), [$"--Content={_folder}", $"--Folder={_folder}", .. options]))];
    }

    public ServerProcess[] All { get; }

    public Uri[] Addresses => [.. All.Select(static server => server.Address)];

    public Task WaitUntilReadyAsync() => Task.WhenAll(All.Select(static server => server.WaitUntilReadyAsync()));

    public void Dispose()
    {
        foreach (ServerProcess server in All) server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>One that nobody listens on.</summary>
    private static int FindPort()
    {
        using var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        return ((IPEndPoint)door.LocalEndpoint).Port;
    }
}
