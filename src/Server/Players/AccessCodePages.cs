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

    private readonly OneTimeCodes<(string Player, string Machine)> _codes = // Machine: hash of the key of the machine that shows the code.
        new(() => RandomNumberGenerator.GetString(AccountPages.Characters, PlayerLimits.AccessCodeLength), _codeLifetime);
    private readonly PartitionedRateLimiter<IPAddress> _tries = Limits.PerAddress(MaxTriesPerMinute, TimeSpan.FromMinutes(1));

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Post("/account/code", call =>
        {
            string player = call.Player, machine = call.KeyHash!;
            _codes.RemoveWhere(code => code.Machine == machine); // Codes on other machines of the player stay valid: each game requests one when it starts.
            return _codes.Add((player, machine));
        });
        routes.Post("/account/code/valid", call => _codes.Any(code => code.Machine == call.KeyHash) ? "1" : "0");
        routes.Post("/account/enter", Enter);
    }

    /// <summary>
    /// Gives the calling machine the account for which the code was made. If the machine had another account with friends that would be deleted, and the field
    /// "KeepFriends" is 1, changes nothing and answers with status 409.
    /// </summary>
    private Answer Enter(Call call)
    {
        string hash = call.KeyHash ?? throw new Refusal(StatusCodes.Status401Unauthorized);
        _tries.Count(call.Address);
        string typed = string.Concat(call.Text("code").Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();
        if (!_codes.TryFind(typed, out (string Player, string Machine) code) || !call.Sql.Any($"SELECT 1 FROM players WHERE id = {code.Player}"))
            throw new Refusal(StatusCodes.Status404NotFound);

        // This machine may have had another account. Without any key, nobody could sign in to that any more, so it is deleted.
        string? abandoned = call.KnownPlayer is { } before && before != code.Player && !call.Sql.Any($"SELECT 1 FROM keys WHERE player = {before} AND hash <> {hash}")
            ? before
            : null;
        if (call.Text("KeepFriends") == "1" && call.Sql.Any($"SELECT 1 FROM friends WHERE a = {abandoned}"))
            throw new Refusal(StatusCodes.Status409Conflict); // The game now asks the player. The code stays valid.
        _codes.TryTake(typed, out _);
        call.Sql.Run($"INSERT INTO keys (hash, player) VALUES ({hash}, {code.Player}) ON CONFLICT DO UPDATE SET player = excluded.player");
        if (abandoned != null)
            AccountPages.Delete(call, abandoned, connections);
        return code.Player;
    }
}
