/*
 * Accepts connections on a loopback port and passes their bytes on to one of the servers, taken in
 * turn. The constructor starts TakeAllAsync, which gives each connection a ConnectAsync of its
 * own; that finds a server and runs CopyAsync in both directions until one ends. Connections share
 * only _next. Dispose ends the accepting, not the connections that are already open.
 */
using System.Net;
using System.Net.Sockets;

namespace Korvalo.Load;

/// <summary>One address for several servers, as a proxy has it. A server that is gone is left out.</summary>
internal sealed class Relay : IDisposable
{
    private readonly Uri[] _servers;
    private readonly TcpListener _door = new(IPAddress.Loopback, 0);
    private int _next;

    public Relay(params Uri[] servers)
    {
        _servers = servers;
        _door.Start(backlog: 1000);
        // Port 0 lets the system choose, so the real port is known only after Start.
        Address = new Uri($"http://127.0.0.1:{((IPEndPoint)_door.LocalEndpoint).Port}/");
        _ = TakeAllAsync();
    }

    public Uri Address { get; }

    public void Dispose() => _door.Dispose();

    private async Task TakeAllAsync()
    {
        try
        {
            while (true) _ = ConnectAsync(await _door.AcceptTcpClientAsync());
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
        }
    }

    private async Task ConnectAsync(TcpClient player)
    {
        using (player)
        {
            for (int tries = 0; tries < _servers.Length; tries++)
            {
                // Connections count up at the same time, hence Interlocked. The cast keeps the
                // index from going negative once the counter overflows: int.MinValue becomes
                // 2147483648.
                Uri address = _servers[(uint)Interlocked.Increment(ref _next) % _servers.Length];
                using var server = new TcpClient { NoDelay = true };
                try
                {
                    await server.ConnectAsync(address.Host, address.Port);
                }
                catch (SocketException)
                {
                    // The player stays connected meanwhile and notices only a delay. If no try
                    // succeeds, the loop ends and the player's connection is closed.
                    continue;
                }

                // Whichever side hangs up, the other one is told by the end of both.
                player.NoDelay = true;
                await await Task.WhenAny(CopyAsync(player, server), CopyAsync(server, player));
                return;
            }
        }
    }

    private static async Task CopyAsync(TcpClient from, TcpClient to)
    {
        // When ConnectAsync disposes both clients, the copy in the other direction is still
        // running and ends with one of these exceptions.
        try
        {
            await from.GetStream().CopyToAsync(to.GetStream());
        }
        catch (Exception exception) when (exception is IOException or ObjectDisposedException)
        {
        }
    }
}
