using Microsoft.AspNetCore.Http;

namespace Server.Web;

/// <summary>
/// Recognises requests that web pages in the player's browser send to a server on the same machine, such as that of the game. The server refuses them.
/// </summary>
internal static class CrossSiteCheck
{
    /// <summary>
    /// Whether a web page of another site has sent the request: browsers then add the header Origin, games never do. A server for its own game alone also
    /// refuses requests from links and pictures on other sites, and any host name but localhost.
    /// </summary>
    /// <param name="isPublic">Whether the server is open to other machines. It must then accept links, since invitations are links.</param>
    public static bool IsCrossSite(HttpRequest request, bool isPublic) =>
        request.Headers.ContainsKey("Origin")
        || (!isPublic && (request.Host.Host is not ("127.0.0.1" or "localhost")
            || $"{request.Headers["Sec-Fetch-Site"]}" is not ("" or "none" or "same-origin")));
}
