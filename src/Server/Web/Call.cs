using System.Globalization;
using System.Net;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Storage;

namespace Server.Web;

/// <summary>A request and the database transaction that answers it. Anything in the request can be forged, except for the player whom its key names.</summary>
internal sealed class Call(HttpContext context, Sql sql, IFormCollection form, byte[] body, string? keyHash, Action<Action> afterCommit)
{
    public Sql Sql => sql;
    public byte[] Body => body;

    /// <summary>Hash of the key that the request carries; null without one. The database knows keys only by their hash.</summary>
    public string? KeyHash => keyHash;

    public IPAddress Address => context.Connection.RemoteIpAddress ?? IPAddress.None;

    /// <summary>Id of the player to whom the request's key belongs; null without a key, or if it is unknown.</summary>
    public string? KnownPlayer { get; } = keyHash == null ? null : sql.Text($"SELECT player FROM keys WHERE hash = {keyHash}");

    /// <summary>Id of the calling player. Without a known key, the request ends here with status 401.</summary>
    public string Player => KnownPlayer ?? throw new Refusal(StatusCodes.Status401Unauthorized);

    /// <summary>Refuses callers without a known key, on pages that don't need to know who asks.</summary>
    public void RequireKey() => _ = Player;

    /// <summary>Id of the calling player. The form must have the same id in this field; otherwise, the request ends here with status 403.</summary>
    public string Self(string field = "PlayerID") => Text(field) == Player ? Player : throw new Refusal(StatusCodes.Status403Forbidden);

    /// <summary>Runs an action after the transaction was committed. If the request fails, it never runs.</summary>
    public void AfterCommit(Action then) => afterCommit(then);

    /// <returns>A field of the form; empty if it wasn't sent.</returns>
    public string Text(string field) => form[field].ToString();

    /// <returns>A field of the form, limited to this range. A field that is missing or no number counts as the least value.</returns>
    public int Number(string field, int least, int most)
    {
        bool isNumber = long.TryParse(Text(field), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number);
        return isNumber ? (int)Math.Clamp(number, least, most) : least;
    }

    /// <summary>The part of the address that stands at {name} in the page's route; empty if the route has no such place.</summary>
    public string RouteValue(string name) => context.GetRouteValue(name) as string ?? "";

    public string Query(string name) => context.Request.Query[name].ToString();
}
