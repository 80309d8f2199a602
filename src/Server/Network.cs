using System.Net;
using System.Net.Sockets;

namespace Korvalo.Server;

/// <summary>Tells whose way to the server a call takes.</summary>
internal static class Network
{
    /// <summary>An address, or what all addresses of a home begin with: with IPv6 it has more than anybody could count.</summary>
    public static string Get(HttpContext context)
    {
        IPAddress address = context.Connection.RemoteIpAddress ?? IPAddress.None;
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        return address.AddressFamily == AddressFamily.InterNetworkV6 ? Convert.ToHexString(address.GetAddressBytes()[..8]) : address.ToString();
    }
}
