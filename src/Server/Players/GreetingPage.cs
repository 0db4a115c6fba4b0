using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;
using Platform;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>
/// Answers with the id and version of this server. From the id, a game makes the player's key for this server.
/// </summary>
internal sealed class GreetingPage(Database database) : IPages
{
    public void Map(IEndpointRouteBuilder routes)
    {
        var greeting = Answer.Json(new HarbourGreeting(database.Id, HarbourGreeting.CurrentVersion));
        routes.MapGet(HarbourGreeting.Page, greeting.Send);
    }
}
