using System.Globalization;
using System.Net;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Storage;

namespace Server.Web;

/// <summary>What somebody asks, and who it is. Nothing in it is to be trusted but the key.</summary>
internal sealed class Call(HttpContext context, Table table, IFormCollection form, byte[] body, string? keyHash, Action<Action> afterwards)
{
    public Table Table => table;
    public byte[] Body => body;

    /// <summary>Null without a key.</summary>
    public string? KeyHash => keyHash;

    public IPAddress Address => context.Connection.RemoteIpAddress ?? IPAddress.None;

    /// <summary>Whom the key belongs to; null if nobody.</summary>
    public string? KnownPlayer { get; } = keyHash == null ? null : table.Text($"SELECT player FROM keys WHERE hash = {keyHash}");

    /// <summary>Who calls. Nobody else is answered.</summary>
    public string Player => KnownPlayer ?? throw new Refusal(StatusCodes.Status401Unauthorized);

    /// <summary>The player whom the form names, who must be the caller.</summary>
    public string Self(string field = "PlayerID") => Text(field) == Player ? Player : throw new Refusal(StatusCodes.Status403Forbidden);

    /// <summary>Done when all is safe in the database, and not at all if this call fails.</summary>
    public void Afterwards(Action then) => afterwards(then);

    /// <returns>Empty if it isn't there.</returns>
    public string Text(string field) => form[field].ToString();

    /// <returns>Within these limits, whatever was sent.</returns>
    public int Number(string field, int least, int most)
    {
        bool isNumber = long.TryParse(Text(field), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number);
        return isNumber ? (int)Math.Clamp(number, least, most) : least;
    }

    /// <summary>A part of the address.</summary>
    public string Part(string name) => context.GetRouteValue(name) as string ?? "";

    public string Query(string name) => context.Request.Query[name].ToString();
}
