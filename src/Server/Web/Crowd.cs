using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;

namespace Server.Web;

/// <summary>Has a number of places, and keeps one machine from taking them all. Whoever finds none is told so and has to go.</summary>
internal sealed class Crowd(int places, int mostOfOne)
{
    private const int AtTheDoor = 50; // Those who are being told. Where more come at once, some are cut off.
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(5);

    private readonly Dictionary<IPAddress, int> _held = [];
    private int _taken, _atTheDoor;

    public static bool HasNoPlace(HttpContext context) => context.Features.Get<Newcomer>() != null;

    public ConnectionDelegate Before(ConnectionDelegate next) => async connection =>
    {
        IPAddress address = (connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None;
        if (!Enter(address))
        {
            await TurnAway(connection, next);
            return;
        }

        try
        {
            await next(connection);
        }
        finally
        {
            Leave(address);
        }
    };

    private async Task TurnAway(ConnectionContext connection, ConnectionDelegate next)
    {
        try
        {
            if (Interlocked.Increment(ref _atTheDoor) > AtTheDoor)
            {
                connection.Abort();
                return;
            }

            connection.Features.Set(new Newcomer());
            using var limit = new CancellationTokenSource(_patience);
            using CancellationTokenRegistration end = limit.Token.Register(connection.Abort); // Who comes and asks nothing.
            await next(connection);
        }
        finally
        {
            Interlocked.Decrement(ref _atTheDoor);
        }
    }

    private bool Enter(IPAddress address)
    {
        lock (_held)
        {
            (IPAddress Who, int Most)[] shares = SharesOf(address);
            if (_taken >= places || Array.Exists(shares, share => _held.GetValueOrDefault(share.Who) >= share.Most))
                return false;
            foreach ((IPAddress who, _) in shares)
                _held[who] = _held.GetValueOrDefault(who) + 1;
            _taken++;
            return true;
        }
    }

    private void Leave(IPAddress address)
    {
        lock (_held)
        {
            _taken--;
            foreach ((IPAddress who, _) in SharesOf(address))
            {
                if (--_held[who] == 0)
                    _held.Remove(who);
            }
        }
    }

    /// <summary>With IPv6, a machine can take any address of its network. So half of the places stay free for those who come from elsewhere.</summary>
    private (IPAddress Who, int Most)[] SharesOf(IPAddress address)
    {
        bool hasManyNames = address is { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false } && !IPAddress.IsLoopback(address);
        return hasManyNames ? [(address, mostOfOne), (NetworkOf(address), places / 2)] : [(address, mostOfOne)];
    }

    private static IPAddress NetworkOf(IPAddress address)
    {
        byte[] bytes = address.GetAddressBytes();
        bytes.AsSpan(8).Clear();
        return new IPAddress(bytes);
    }

    /// <summary>Marks a connection that has no place.</summary>
    private sealed class Newcomer;
}

/// <summary>Marks a page that is also shown to those who find no place.</summary>
internal sealed class ForNewcomers;
