using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;

namespace Server.Web;

/// <summary>The server's limits for connections and requests, in all and for each address.</summary>
internal static class Limits
{
    public const int RequestBytes = 2 << 20; // Saved games are the largest requests.
    public const int FormBytes = 64 << 10;

    /// <summary>How many connections to the server within a game can be open. Each player needs at least two: a WebSocket, and one for requests.</summary>
    public const int Connections = 500;

    /// <summary>How many connections can be open to a server that runs without a game, started by ./serve.</summary>
    public const int ConnectionsStandalone = 10_000;

    public const int ConnectionsPerAddress = 40;

    /// <summary>How often a WebSocket is pinged, and how long its answer may take before it is closed.</summary>
    public static readonly TimeSpan Ping = TimeSpan.FromSeconds(5);

    /// <summary>A limiter for requests from other machines: 30 a second for each address, and up to 100 at once.</summary>
    public static PartitionedRateLimiter<IPAddress> RequestsPerAddress() => PartitionedRateLimiter.Create<IPAddress, IPAddress>(address =>
        RateLimitPartition.GetTokenBucketLimiter(address, _ => new TokenBucketRateLimiterOptions
        {
            TokenLimit = 100,
            TokensPerPeriod = 30,
            ReplenishmentPeriod = TimeSpan.FromSeconds(1),
            AutoReplenishment = true,
        }));

    /// <summary>Waits until the limit allows one more request from this address, and counts that one.</summary>
    public static async Task Wait(this PartitionedRateLimiter<IPAddress> limiter, IPAddress address, CancellationToken token)
    {
        while (true)
        {
            using (RateLimitLease lease = limiter.AttemptAcquire(address))
            {
                if (lease.IsAcquired)
                    return;
            }

            await Task.Delay(100, token);
        }
    }

    /// <summary>
    /// A limiter for something that each address may do only a few times within a span of time, such as making accounts. All addresses of an IPv6 network count
    /// as one.
    /// </summary>
    public static PartitionedRateLimiter<IPAddress> PerAddress(int times, TimeSpan within) => PartitionedRateLimiter.Create<IPAddress, IPAddress>(address =>
        RateLimitPartition.GetSlidingWindowLimiter(NetworkOf(address), _ => new SlidingWindowRateLimiterOptions
        {
            PermitLimit = times,
            Window = within,
            SegmentsPerWindow = 5,
            AutoReplenishment = true,
        }));

    /// <summary>
    /// Counts a request or other action of this address. Above the limit, throws a <see cref="Refusal"/>, which ends the request with status 429.
    /// </summary>
    public static void Count(this PartitionedRateLimiter<IPAddress> limiter, IPAddress address)
    {
        using RateLimitLease lease = limiter.AttemptAcquire(address);
        if (!lease.IsAcquired)
            throw new Refusal(StatusCodes.Status429TooManyRequests);
    }

    /// <summary>The network of an IPv6 address, since a machine can take any address in its network. Other addresses are returned as they are.</summary>
    public static IPAddress NetworkOf(IPAddress address)
    {
        if (address is not { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false } || IPAddress.IsLoopback(address))
            return address;
        byte[] bytes = address.GetAddressBytes();
        bytes.AsSpan(8).Clear(); // The first 64 bits name the network, the others the machine.
        return new IPAddress(bytes);
    }
}
