using System.Net;
using System.Net.Sockets;
using Platform;

namespace Server.Web;

/// <summary>Where a server can be reached.</summary>
internal static class Sockets
{
    private const int Ports = 10, Waiting = 100;

    /// <summary>Only for this machine, at a port that is free now. It listens already: who asks before anybody answers waits in its queue.</summary>
    public static Socket Local()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        socket.Listen(Waiting);
        return socket;
    }

    /// <summary>For all machines that can reach this one, at the usual port or one of the next. Null if all are taken.</summary>
    /// <param name="port">This one and no other.</param>
    public static Socket? ForAll(int? port = null)
    {
        foreach (int candidate in port is { } only ? [only] : Enumerable.Range(HarbourGreeting.Port, Ports))
        {
            bool isDual = Socket.OSSupportsIPv6;
            var socket = new Socket(isDual ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            try
            {
                if (isDual)
                    socket.DualMode = true;
                socket.Bind(new IPEndPoint(isDual ? IPAddress.IPv6Any : IPAddress.Any, candidate));
                socket.Listen(Waiting); // Two can be bound to a port, but only one listens.
                return socket;
            }
            catch (SocketException)
            {
                socket.Dispose();
            }
        }

        return null;
    }

    /// <summary>What people on other machines can type: a number for each network, with its port only if that isn't the usual one.</summary>
    public static string[] WaysTo(Socket socket)
    {
        int port = ((IPEndPoint)socket.LocalEndPoint!).Port;
        string end = port == HarbourGreeting.Port ? "" : $":{port}";
        return [.. OwnNumbers.All.Select(number => number + end).Distinct()];
    }
}
