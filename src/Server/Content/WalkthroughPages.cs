using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Content;

/// <summary>Shows in the player's browser how a level is done.</summary>
internal sealed class WalkthroughPages(Shelf shelf) : IPages
{
    public void Map(IEndpointRouteBuilder routes) => routes.MapGet("/walkthrough/{level:int}", Send);

    private Task Send(HttpContext context)
    {
        (string? file, Making? making) = shelf.FindWalkthrough(int.Parse((string)context.GetRouteValue("level")!, CultureInfo.InvariantCulture));
        if (file == null)
            return WaitingPage.Send(context, making);
        context.Response.ContentType = "text/html; charset=utf-8";
        return context.Response.SendFileAsync(file, context.RequestAborted);
    }
}
