using System.Net;
using System.Net.WebSockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Storage;
using Server.Web;

namespace Server.Live;

/// <summary>Accepts the WebSockets by which games are told of changed documents and new notifications.</summary>
internal sealed class LivePage(Database database, GameConnections connections) : IPages
{
    public void Map(IEndpointRouteBuilder routes) => routes.MapGet("/live", async context =>
    {
        if (!context.WebSockets.IsWebSocketRequest)
            throw new Refusal(StatusCodes.Status400BadRequest);
        string key = DatabaseRoutes.KeyHash(context.Request) ?? throw new Refusal(StatusCodes.Status401Unauthorized);
        string player = await database.RunTransactionAsync(sql => sql.Text($"SELECT player FROM keys WHERE hash = {key}"), context.RequestAborted)
            ?? throw new Refusal(StatusCodes.Status401Unauthorized);

        using WebSocket socket = await context.WebSockets.AcceptWebSocketAsync();
        var limit = context.Features.Get<PartitionedRateLimiter<IPAddress>>();
        IPAddress address = context.Connection.RemoteIpAddress ?? IPAddress.None;
        var connection = new GameConnection(socket, database, player, key, token => limit?.Wait(address, token) ?? Task.CompletedTask);
        if (!connections.Add(connection))
            return;
        database.Presence.CountConnection(player, true);
        try
        {
            await connection.Run(context.RequestAborted);
        }
        finally
        {
            database.Presence.CountConnection(player, false);
            connections.Remove(connection);
        }
    });
}
