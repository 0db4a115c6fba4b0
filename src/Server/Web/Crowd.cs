using System.Net;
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
            int held = _held.GetValueOrDefault(address);
            if (held >= mostOfOne || _taken >= places)
                return false;
            _held[address] = held + 1;
            _taken++;
            return true;
        }
    }

    private void Leave(IPAddress address)
    {
        lock (_held)
        {
            _taken--;
            if (--_held[address] == 0)
                _held.Remove(address);
        }
    }

    /// <summary>Marks a connection that has no place.</summary>
    private sealed class Newcomer;
}

/// <summary>Marks a page that is also shown to those who find no place.</summary>
internal sealed class ForNewcomers;
