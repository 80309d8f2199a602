using System.Collections.Concurrent;
using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Korvalo.Server;

/// <summary>
/// Hangs up on a network that has too many connections open. Each takes memory and a file of the process, which ends when it can't get another one.
/// </summary>
/// <param name="proxies">They speak for many, as does one on this machine.</param>
internal sealed class Lines(long most, IPAddress[] proxies)
{
    private readonly HashSet<string> _proxies = [.. proxies.Select(Network.Get)];
    private readonly ConcurrentDictionary<string, int> _open = new();

    public async Task CountAsync(ConnectionContext line, ConnectionDelegate next)
    {
        string? network = line.RemoteEndPoint is IPEndPoint { Address: var address } && !IPAddress.IsLoopback(address) ? Network.Get(address) : null;
        if (network is null || _proxies.Contains(network))
        {
            await next(line);
            return;
        }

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
