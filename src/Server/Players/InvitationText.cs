using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Players;

/// <summary>For those who open an invitation with a browser: it belongs into the game.</summary>
internal sealed class InvitationText : IPages
{
    private const string Page = """
        <!doctype html>
        <meta charset="utf-8">
        <meta name="viewport" content="width=device-width">
        <title>The Long Ebb</title>
        <style>
            body { background: #1c1430; color: #fbeccb; font: 1.3em serif; text-align: center; padding: 20vh 1em }
            h1 { color: #ffc268; font-weight: normal }
        </style>
        <h1>Somebody is waiting for you</h1>
        <p>Copy this page's address and paste it into The Long Ebb, under Friends.</p>
        """;

    public void Map(IEndpointRouteBuilder routes)
    {
        var page = new Answer(System.Text.Encoding.UTF8.GetBytes(Page), "text/html; charset=utf-8");
        routes.MapGet("/", page.Send);
        routes.MapGet("/commonrefferal", page.Send);
    }
}
