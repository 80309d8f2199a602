using System.Net;
using System.Net.Sockets;

namespace Korvalo.Server;

/// <summary>Tells whose way to the server a call takes.</summary>
internal static class Network
{
    /// <summary>An address, or what all addresses of a home begin with: with IPv6 it has more than anybody could count.</summary>
    public static string Get(HttpContext context) => Get(context.Connection.RemoteIpAddress ?? IPAddress.None);

    public static string Get(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        return address.AddressFamily == AddressFamily.InterNetworkV6 ? Convert.ToHexString(address.GetAddressBytes()[..8]) : address.ToString();
    }
}
