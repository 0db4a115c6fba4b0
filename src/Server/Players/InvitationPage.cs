using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Players;

/// <summary>
/// The page that players see if they open an invitation's link in a browser. It tells them to paste the link into the game. A server without free connections
/// shows it, too, in place of status 503.
/// </summary>
internal sealed class InvitationPage : IPages
{
    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("/", Send).WithMetadata(new AllowedWhenFull());
        routes.MapGet("/commonrefferal", Send).WithMetadata(new AllowedWhenFull());
    }

    private static Task Send(HttpContext context)
    {
        IEnumerable<string> wanted = context.Request.GetTypedHeaders().AcceptLanguage
            .OrderByDescending(language => language.Quality ?? 1).Select(language => language.Value.ToString());
        (string language, string game, string title, string text) = InvitationWords.For(wanted);
        string page = $$"""
            <!doctype html>
            <html lang="{{language}}" dir="{{(language is "ar" or "he" ? "rtl" : "ltr")}}">
            <meta charset="utf-8">
            <meta name="viewport" content="width=device-width">
            <title>{{game}}</title>
            <style>
                body { background: #1c1430; color: #fbeccb; font: 1.3em serif; text-align: center; padding: 20vh 1em }
                h1 { color: #ffc268; font-weight: normal }
            </style>
            <h1>{{title}}</h1>
            <p>{{text}}</p>
            """;
        return new Answer(Encoding.UTF8.GetBytes(page), "text/html; charset=utf-8").Send(context);
    }
}
