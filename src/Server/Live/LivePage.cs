using System.Net;
using System.Net.WebSockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Storage;
using Server.Web;

namespace Server.Live;

/// <summary>Where games listen for changes of documents and for notices.</summary>
internal sealed class LivePage(Database database, Lines lines) : IPages
{
    public void Map(IEndpointRouteBuilder routes) => routes.MapGet("/live", async context =>
    {
        if (!context.WebSockets.IsWebSocketRequest)
            throw new Refusal(StatusCodes.Status400BadRequest);
        string player = await database.DoInTurn(table => Pages.KeyHash(context.Request) is { } hash ? table.Text($"SELECT player FROM keys WHERE hash = {hash}") : null, context.RequestAborted)
            ?? throw new Refusal(StatusCodes.Status401Unauthorized);

        using WebSocket socket = await context.WebSockets.AcceptWebSocketAsync();
        var limit = context.Features.Get<PartitionedRateLimiter<IPAddress>>();
        IPAddress address = context.Connection.RemoteIpAddress ?? IPAddress.None;
        var line = new Line(socket, database, player, token => limit?.Wait(address, token) ?? Task.CompletedTask);
        if (!lines.Add(line))
            return;
        database.Presence.Listen(player, true);
        try
        {
            await line.Run(context.RequestAborted);
        }
        finally
        {
            database.Presence.Listen(player, false);
            lines.Remove(line);
        }
    });
}
