using System.Net;
using System.Security.Cryptography;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Platform;
using Server.Live;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>
/// Makes and accepts codes that a player reads on one machine and types on another, which then has the same account. Each works once, and for ten minutes.
/// </summary>
internal sealed class AccessCodePages(Database database, GameConnections connections) : DatabasePages(database)
{
    private const int MaxTriesPerMinute = 5;
    private static readonly TimeSpan _codeLifetime = TimeSpan.FromMinutes(10);

    private readonly OneTimeCodes<string> _codes =
        new(() => RandomNumberGenerator.GetString(AccountPages.Characters, PlayerLimits.AccessCodeLength), _codeLifetime);
    private readonly PartitionedRateLimiter<IPAddress> _tries = Limits.PerAddress(MaxTriesPerMinute, TimeSpan.FromMinutes(1));

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Post("/account/code", call =>
        {
            _codes.RemoveWhere(player => player == call.Player);
            return _codes.Add(call.Player);
        });
        routes.Post("/account/enter", Enter);
    }

    private Answer Enter(Call call)
    {
        string hash = call.KeyHash ?? throw new Refusal(StatusCodes.Status401Unauthorized);
        _tries.Count(call.Address);
        string typed = string.Concat(call.Text("code").Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();
        if (!_codes.TryTake(typed, out string? player) || !call.Sql.Any($"SELECT 1 FROM players WHERE id = {player}"))
            throw new Refusal(StatusCodes.Status404NotFound);

        call.Sql.Run($"INSERT INTO keys (hash, player) VALUES ({hash}, {player}) ON CONFLICT DO UPDATE SET player = excluded.player");
        if (call.KnownPlayer is { } before && !call.Sql.Any($"SELECT 1 FROM keys WHERE player = {before}"))
            AccountPages.Delete(call, before, connections); // This machine had another account. Without any key, nobody could sign in to that.
        return player;
    }
}
