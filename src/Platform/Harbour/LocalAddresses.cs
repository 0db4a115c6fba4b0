using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Platform;

/// <summary>This machine's IPv4 addresses, one for each network that it is connected to.</summary>
public static class LocalAddresses
{
    /// <summary>
    /// All IPv4 addresses but 127.0.0.1. Those in networks with a gateway come first, since other networks may only connect virtual machines.
    /// </summary>
    public static IEnumerable<IPAddress> All => NetworkInterface.GetAllNetworkInterfaces()
        .Where(network => network.OperationalStatus == OperationalStatus.Up && network.NetworkInterfaceType != NetworkInterfaceType.Loopback)
        .Select(network => network.GetIPProperties())
        .OrderByDescending(network => network.GatewayAddresses.Any(gateway => !gateway.Address.Equals(IPAddress.Any)))
        .SelectMany(network => network.UnicastAddresses)
        .Select(unicast => unicast.Address)
        .Where(address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address));
}
