using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Platform;

namespace Server.Web;

/// <summary>An HTTP server on one socket. A game has one for itself, and a second one while it is open to other players.</summary>
internal sealed class Listener : IDisposable
{
    private static readonly TimeSpan _stopTimeout = TimeSpan.FromSeconds(1);

    private readonly WebApplication _app;
    private readonly Socket _socket;

    private Listener(WebApplication app, Socket socket)
    {
        _app = app;
        _socket = socket;
    }

    /// <summary>Starts the server, and returns when it accepts connections.</summary>
    /// <param name="socket">Bound to its port. It may be listening already, with requests in its queue.</param>
    /// <param name="isPublic">Whether other machines can reach it. Then connections and requests are limited for each address.</param>
    public static Listener Start(Socket socket, IEnumerable<IPages> pages, bool isPublic, int maxConnections = Limits.Connections)
    {
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, PassiveLifetime>();
        builder.Services.Configure<HostOptions>(options => options.ShutdownTimeout = _stopTimeout);
        builder.WebHost.UseKestrelCore().UseSockets(options => options.CreateBoundListenSocket = _ => socket).ConfigureKestrel(options =>
        {
            options.AddServerHeader = false;
            options.Limits.MaxRequestBodySize = Limits.RequestBytes;
            options.Listen((IPEndPoint)socket.LocalEndPoint!, listen =>
            {
                listen.Protocols = HttpProtocols.Http1;
                listen.Use(new ConnectionLimit(maxConnections, isPublic ? Limits.ConnectionsPerAddress : maxConnections).Apply);
            });
        });

        WebApplication app = builder.Build();
        PartitionedRateLimiter<IPAddress>? limit = isPublic ? Limits.RequestsPerAddress() : null;
        app.Use(next => context => Handle(context, next, limit));
        app.UseWebSockets(new WebSocketOptions { KeepAliveInterval = Limits.Ping, KeepAliveTimeout = Limits.Ping });
        foreach (IPages group in pages)
            group.Map(app);
        app.StartAsync().GetAwaiter().GetResult();
        return new Listener(app, socket);
    }

    /// <summary>The addresses that players on other machines can type to join, such as "192.168.0.12". Empty if this machine is in no network.</summary>
    public string[] Addresses() => Sockets.AddressesOf(_socket);

    public void Dispose()
    {
        using var limit = new CancellationTokenSource(_stopTimeout);
        try
        {
            // Without Task.Run, awaits would go on in the game's next frame, which waits for this call.
            Task.Run(() => _app.StopAsync(limit.Token)).GetAwaiter().GetResult();
        }
        catch (OperationCanceledException)
        {
            // Requests that were still open after the timeout were cut off.
        }

        ((IDisposable)_app).Dispose();
    }

    private static async Task Handle(HttpContext context, RequestDelegate next, PartitionedRateLimiter<IPAddress>? limit)
    {
        if (ConnectionLimit.IsRejected(context))
        {
            context.Response.Headers.Connection = "close";
            if (context.GetEndpoint()?.Metadata.GetMetadata<AllowedWhenFull>() == null)
            {
                context.Response.StatusCode = HarbourGreeting.FullStatus;
                return;
            }
        }

        if (CrossSiteCheck.IsCrossSite(context.Request, isPublic: limit != null))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }

        try
        {
            context.Features.Set(limit); // LivePage counts the messages of a WebSocket by the same limiter.
            limit?.Count(context.Connection.RemoteIpAddress ?? IPAddress.None);
            await next(context);
        }
        catch (Exception trouble) when (!context.Response.HasStarted)
        {
            context.Response.Clear();
            context.Response.StatusCode = trouble switch
            {
                Refusal refusal => refusal.Status,
                Microsoft.AspNetCore.Http.BadHttpRequestException bad => bad.StatusCode,
                InvalidDataException => StatusCodes.Status400BadRequest, // The form can't be read.
                _ => StatusCodes.Status500InternalServerError,
            };
            if (context.Response.StatusCode == StatusCodes.Status500InternalServerError && !context.RequestAborted.IsCancellationRequested)
                Log.Write($"{context.Request.Path}: {trouble}");
        }
    }

    /// <summary>Replaces the default lifetime, which would catch Ctrl+C in the terminal. That is meant for the game. This one does nothing.</summary>
    private sealed class PassiveLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
