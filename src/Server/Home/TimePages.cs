using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Home;

/// <summary>The machine's local time: pages count down by the same clock.</summary>
internal sealed class TimePages : IPages
{
    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("/Timer.php", Tell);
        routes.MapGet("/mirelgames/Timer.php", Tell);
    }

    private static Task Tell(HttpContext context) =>
        context.Say(string.Create(CultureInfo.InvariantCulture, $"Current date and local time on this server is {DateTime.Now:dd-MM-yyyy HH:mm:ss}"));
}
