using Microsoft.AspNetCore.Http;

namespace Server.Web;

/// <summary>Who comes to a server that stands on a player's own machine.</summary>
internal static class Visitors
{
    /// <summary>
    /// A web page that is open in the player's browser can ask the player's machine, too. Browsers then say where it comes from, and games
    /// never do. By a name of its own that leads here, a page could hide it: so the game's own server hears to its own name only. Pictures and
    /// links say less, and would be enough to have films made all day long; a harbour's links are meant to be followed from anywhere.
    /// </summary>
    public static bool IsPageOfElsewhere(HttpRequest request, bool isForAll) =>
        request.Headers.ContainsKey("Origin")
        || (!isForAll && (request.Host.Host is not ("127.0.0.1" or "localhost") || $"{request.Headers["Sec-Fetch-Site"]}" is not ("" or "none" or "same-origin")));
}
