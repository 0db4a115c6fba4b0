using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;
using Platform;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>Tells the harbour's id and version. A game needs the id to make its key for this harbour.</summary>
internal sealed class GreetingPage(Database database) : IPages
{
    public void Map(IEndpointRouteBuilder routes)
    {
        var greeting = Answer.Json(new HarbourGreeting(database.Id, HarbourGreeting.CurrentVersion));
        routes.MapGet(HarbourGreeting.Page, greeting.Send);
    }
}
