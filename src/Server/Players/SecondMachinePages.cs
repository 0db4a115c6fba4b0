using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>
/// Eight signs that the player reads on one machine and types on another make both the same player. They are kept in memory only, and
/// each is good once and for a short while.
/// </summary>
internal sealed class SecondMachinePages(Database database) : StoredPages(database)
{
    private const int Length = 8, TriesInAMinute = 5;
    private static readonly TimeSpan _life = TimeSpan.FromMinutes(10);

    private readonly ConcurrentDictionary<string, (string Player, long Until)> _codes = new();
    private readonly PartitionedRateLimiter<IPAddress> _tries = Limits.Seldom(TriesInAMinute, TimeSpan.FromMinutes(1));

    protected override void Map(Pages pages)
    {
        pages.Post("/account/code", call =>
        {
            foreach ((string old, (string player, long until)) in _codes)
            {
                if (player == call.Player || until < Environment.TickCount64)
                    _codes.TryRemove(old, out _);
            }

            string code = RandomNumberGenerator.GetString(AccountPages.Signs, Length);
            _codes[code] = (call.Player, Environment.TickCount64 + (long)_life.TotalMilliseconds);
            return code;
        });
        pages.Post("/account/enter", Enter);
    }

    private Answer Enter(Call call)
    {
        string hash = call.KeyHash ?? throw new Refusal(StatusCodes.Status401Unauthorized);
        _tries.Count(call.Address);
        string typed = string.Concat(call.Text("code").Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();
        if (!_codes.TryRemove(typed, out (string Player, long Until) code) || code.Until < Environment.TickCount64
            || !call.Table.Any($"SELECT 1 FROM players WHERE id = {code.Player}"))
        {
            throw new Refusal(StatusCodes.Status404NotFound);
        }

        call.Table.Run($"INSERT INTO keys (hash, player) VALUES ({hash}, {code.Player}) ON CONFLICT DO UPDATE SET player = excluded.player");
        if (call.KnownPlayer is { } before && before != code.Player)
            call.Table.Run($"DELETE FROM players WHERE id = {before} AND id NOT IN (SELECT player FROM keys)"); // Nobody could play it any more.
        return code.Player;
    }
}
