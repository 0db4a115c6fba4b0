using System.Net;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;

namespace Server.Web;

/// <summary>How much anybody may send, and how often.</summary>
internal static class Limits
{
    public const int Request = 2 << 20; // A saved game is the largest.
    public const int Form = 64 << 10;

    /// <summary>At once, at a harbour within a game. Each player has one that listens, and at least one for what their game asks.</summary>
    public const int Connections = 500;

    /// <summary>At one that has the machine for itself.</summary>
    public const int ConnectionsAlone = 10_000;

    public const int ConnectionsOfOne = 40;

    /// <summary>Who doesn't answer for so long is gone.</summary>
    public static readonly TimeSpan Ping = TimeSpan.FromSeconds(5);

    /// <summary>For one machine that comes through the open door.</summary>
    public static PartitionedRateLimiter<IPAddress> Requests() => PartitionedRateLimiter.Create<IPAddress, IPAddress>(address =>
        RateLimitPartition.GetTokenBucketLimiter(address, _ => new TokenBucketRateLimiterOptions
        {
            TokenLimit = 100,
            TokensPerPeriod = 30,
            ReplenishmentPeriod = TimeSpan.FromSeconds(1),
            AutoReplenishment = true,
        }));

    /// <summary>Until this machine may ask again.</summary>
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

    /// <summary>For one machine and something that it needs to do seldom.</summary>
    public static PartitionedRateLimiter<IPAddress> Seldom(int times, TimeSpan within) => PartitionedRateLimiter.Create<IPAddress, IPAddress>(address =>
        RateLimitPartition.GetSlidingWindowLimiter(address, _ => new SlidingWindowRateLimiterOptions
        {
            PermitLimit = times,
            Window = within,
            SegmentsPerWindow = 5,
            AutoReplenishment = true,
        }));

    public static void Count(this PartitionedRateLimiter<IPAddress> limiter, IPAddress address)
    {
        using RateLimitLease lease = limiter.AttemptAcquire(address);
        if (!lease.IsAcquired)
            throw new Refusal(StatusCodes.Status429TooManyRequests);
    }
}
