using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Content;

/// <summary>Shows in the player's browser how a level is done. Those of small games are called P11-7: the game, and its level.</summary>
internal sealed partial class WalkthroughPages(Shelf shelf) : IPages
{
    public void Map(IEndpointRouteBuilder routes) => routes.MapGet("/walkthrough/{level}", Send);

    [GeneratedRegex(@"^(P[0-9]{1,2}-)?[0-9]{1,3}\z")]
    private static partial Regex Level();

    private Task Send(HttpContext context)
    {
        string level = (string)context.GetRouteValue("level")!;
        (string? file, Making? making) = Level().IsMatch(level) ? shelf.FindWalkthrough(level) : default;
        if (file == null)
            return WaitingPage.Send(context, making);
        context.Response.ContentType = "text/html; charset=utf-8";
        return context.Response.SendFileAsync(file, context.RequestAborted);
    }
}
