using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Content;

/// <summary>Shows in the player's browser how a level is done. A page that isn't made yet tells how far it is, and then becomes the right one.</summary>
internal sealed class WalkthroughPages(Shelf shelf) : IPages
{
    public void Map(IEndpointRouteBuilder routes) => routes.MapGet("/walkthrough/{level:int}", Send);

    private Task Send(HttpContext context)
    {
        (string? file, Making? making) = shelf.FindWalkthrough(int.Parse((string)context.GetRouteValue("level")!, System.Globalization.CultureInfo.InvariantCulture));
        if (file == null && making == null)
            return Answer.NotFound.Send(context);
        context.Response.ContentType = "text/html; charset=utf-8";
        return file != null
            ? context.Response.SendFileAsync(file, context.RequestAborted)
            : context.Response.Body.WriteAsync(Encoding.UTF8.GetBytes($"""
                <!doctype html><meta charset="utf-8"><meta http-equiv="refresh" content="1"><title>The Long Ebb</title>
                <body style="background:#1c1430;display:grid;place-items:center;height:90vh">
                <progress value="{(making!.Made * 100):0}" max="100" style="width:20rem;accent-color:#d8a040"></progress>
                """), context.RequestAborted).AsTask();
    }
}
