using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Platform;

/// <summary>This machine's numbers, one for each network that it is in.</summary>
public static class OwnNumbers
{
    /// <summary>Those of networks that lead further come first: the others may only belong to virtual machines.</summary>
    public static IEnumerable<IPAddress> All => NetworkInterface.GetAllNetworkInterfaces()
        .Where(network => network.OperationalStatus == OperationalStatus.Up && network.NetworkInterfaceType != NetworkInterfaceType.Loopback)
        .Select(network => network.GetIPProperties())
        .OrderByDescending(network => network.GatewayAddresses.Any(way => !way.Address.Equals(IPAddress.Any)))
        .SelectMany(network => network.UnicastAddresses)
        .Select(number => number.Address)
        .Where(number => number.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(number));
}
