using System.Collections.Concurrent;
using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Korvalo.Server;

/// <summary>
/// Hangs up on a network that has too many connections open. Each takes memory and a file of the process, which ends when it can't get another one.
/// </summary>
internal sealed class Lines(int most)
{
    private readonly ConcurrentDictionary<string, int> _open = new();

    public async Task CountAsync(ConnectionContext line, ConnectionDelegate next)
    {
        // A proxy on this machine speaks for many.
        if (line.RemoteEndPoint is not IPEndPoint { Address: var address } || IPAddress.IsLoopback(address))
        {
            await next(line);
            return;
        }

        string network = Network.Get(address);
        try
        {
            if (_open.AddOrUpdate(network, 1, static (_, open) => open + 1) <= most) await next(line);
            else line.Abort();
        }
        finally
        {
            _open.AddOrUpdate(network, 0, static (_, open) => open - 1);
            _open.TryRemove(new(network, 0));
        }
    }
}
