using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;
using Platform;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>
/// Answers with the id and version of this harbour, the server that players share. From the id, a game makes the player's key for this harbour.
/// </summary>
internal sealed class GreetingPage(Database database) : IPages
{
    public void Map(IEndpointRouteBuilder routes)
    {
        var greeting = Answer.Json(new HarbourGreeting(database.Id, HarbourGreeting.CurrentVersion));
        routes.MapGet(HarbourGreeting.Page, greeting.Send);
    }
}
