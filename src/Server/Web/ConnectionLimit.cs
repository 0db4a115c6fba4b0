using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;

namespace Server.Web;

/// <summary>Limits how many connections are open, in all and for one address. Connections above the limit get status 503 and are closed.</summary>
internal sealed class ConnectionLimit(int maxConnections, int maxPerAddress)
{
    private const int MaxRejecting = 50; // Connections that are kept open for their 503 at the same time. Further ones are cut off without an answer.
    private static readonly TimeSpan _rejectTimeout = TimeSpan.FromSeconds(5);

    private readonly Dictionary<IPAddress, int> _openByAddress = [];
    private int _open, _rejecting;

    /// <summary>Whether <see cref="Apply"/> has found that the request's connection is one too many. The caller then has to refuse the request.</summary>
    public static bool IsRejected(HttpContext context) => context.Features.Get<Rejected>() != null;

    /// <summary>Middleware for each new connection: counts it while it is open, or rejects it.</summary>
    public ConnectionDelegate Apply(ConnectionDelegate next) => async connection =>
    {
        IPAddress address = (connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None;
        if (!TryAdd(address))
        {
            await Reject(connection, next);
            return;
        }

        try
        {
            await next(connection);
        }
        finally
        {
            Remove(address);
        }
    };

    private async Task Reject(ConnectionContext connection, ConnectionDelegate next)
    {
        try
        {
            if (Interlocked.Increment(ref _rejecting) > MaxRejecting)
            {
                connection.Abort();
                return;
            }

            connection.Features.Set(new Rejected());
            using var timeout = new CancellationTokenSource(_rejectTimeout);
            using CancellationTokenRegistration end = timeout.Token.Register(connection.Abort); // Cuts off a rejected connection that never sends a request.
            await next(connection);
        }
        finally
        {
            Interlocked.Decrement(ref _rejecting);
        }
    }

    private bool TryAdd(IPAddress address)
    {
        lock (_openByAddress)
        {
            (IPAddress Address, int Max)[] counters = CountersOf(address);
            if (_open >= maxConnections || Array.Exists(counters, counter => _openByAddress.GetValueOrDefault(counter.Address) >= counter.Max))
                return false;
            foreach ((IPAddress counted, _) in counters)
                _openByAddress[counted] = _openByAddress.GetValueOrDefault(counted) + 1;
            _open++;
            return true;
        }
    }

    private void Remove(IPAddress address)
    {
        lock (_openByAddress)
        {
            _open--;
            foreach ((IPAddress counted, _) in CountersOf(address))
            {
                if (--_openByAddress[counted] == 0)
                    _openByAddress.Remove(counted);
            }
        }
    }

    /// <summary>
    /// The addresses under which a connection is counted, each with its limit. IPv6 machines can change their address, so their network is counted, too.
    /// </summary>
    private (IPAddress Address, int Max)[] CountersOf(IPAddress address)
    {
        IPAddress network = Limits.NetworkOf(address);
        return network.Equals(address) ? [(address, maxPerAddress)] : [(address, maxPerAddress), (network, maxConnections / 2)];
    }

    /// <summary>Marks a connection above the limit. It is added to the connection's features, where <see cref="IsRejected"/> looks for it.</summary>
    private sealed class Rejected;
}

/// <summary>Marks a page that connections above the limit get, too, instead of status 503.</summary>
internal sealed class AllowedWhenFull;
