using System.Net;
using System.Net.Sockets;
using Platform;

namespace Server.Web;

/// <summary>Opens the sockets that servers listen on.</summary>
internal static class Sockets
{
    private const int PortsToTry = 10, QueueLength = 100;

    /// <summary>Listens on a free port that only this machine can reach. Connections wait in the queue until the server accepts them.</summary>
    public static Socket Local()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        socket.Listen(QueueLength);
        return socket;
    }

    /// <summary>Listens for other machines, on the usual port (<see cref="HarbourGreeting.Port"/>) or one of the next nine. Null if all are taken.</summary>
    /// <param name="port">The only port to try; null for the usual ones.</param>
    public static Socket? Public(int? port = null)
    {
        foreach (int candidate in port is { } only ? [only] : Enumerable.Range(HarbourGreeting.Port, PortsToTry))
        {
            bool isDual = Socket.OSSupportsIPv6;
            var socket = new Socket(isDual ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            try
            {
                if (isDual)
                    socket.DualMode = true;
                socket.Bind(new IPEndPoint(isDual ? IPAddress.IPv6Any : IPAddress.Any, candidate));
                socket.Listen(QueueLength); // A taken port may be noticed only here: two sockets can be bound to it, but only one listens.
                return socket;
            }
            catch (SocketException)
            {
                socket.Dispose();
            }
        }

        return null;
    }

    /// <summary>The addresses that players on other machines can type to join: one for each network, with the port only if it isn't the usual one.</summary>
    public static string[] AddressesOf(Socket socket)
    {
        int port = ((IPEndPoint)socket.LocalEndPoint!).Port;
        string suffix = port == HarbourGreeting.Port ? "" : $":{port}";
        return [.. LocalAddresses.All.Select(address => address + suffix).Distinct()];
    }
}
