using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Home;

/// <summary>Pages that tell the machine's local time, by which the game's countdowns run, and pages that only show that the server answers.</summary>
internal sealed class TimePages : IPages
{
    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("/Timer.php", TellTime);
        routes.MapGet("/mirelgames/Timer.php", TellTime);
        routes.MapGet("/ads/probe", context => Answer.Text("ok").Send(context));
        routes.MapGet("/generate_204", context =>
        {
            context.Response.StatusCode = StatusCodes.Status204NoContent;
            return Task.CompletedTask;
        });
    }

    private static Task TellTime(HttpContext context) =>
        Answer.Text(string.Create(CultureInfo.InvariantCulture, $"Current date and local time on this server is {DateTime.Now:dd-MM-yyyy HH:mm:ss}"))
            .Send(context);
}
