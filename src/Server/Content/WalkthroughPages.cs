using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Content;

/// <summary>Pages that show in the browser how a level is solved. "P11-7" in the address is level 7 of the small game 11.</summary>
internal sealed partial class WalkthroughPages(ContentFiles files) : IPages
{
    public void Map(IEndpointRouteBuilder routes) => routes.MapGet("/walkthrough/{level}", Send);

    [GeneratedRegex(@"^(P[0-9]{1,2}-)?[0-9]{1,3}\z")]
    private static partial Regex Level();

    private Task Send(HttpContext context)
    {
        string level = (string)context.GetRouteValue("level")!;
        (string? file, BuildProgress? progress) = Level().IsMatch(level) ? files.FindWalkthrough(level) : default;
        if (file == null)
            return WaitingPage.Send(context, progress);
        context.Response.ContentType = "text/html; charset=utf-8";
        return context.Response.SendFileAsync(file, context.RequestAborted);
    }
}
