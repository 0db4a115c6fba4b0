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

/// <summary>Answers those who come to one socket.</summary>
internal sealed class Listener : IDisposable
{
    private static readonly TimeSpan _goodbye = TimeSpan.FromSeconds(1);

    private readonly WebApplication _app;
    private readonly Socket _socket;

    private Listener(WebApplication app, Socket socket)
    {
        _app = app;
        _socket = socket;
    }

    /// <param name="socket">Bound, and listening already where somebody may have asked.</param>
    /// <param name="isForAll">Other machines can reach it.</param>
    /// <param name="places">For how many connections at once.</param>
    public static Listener Start(Socket socket, IEnumerable<IPages> pages, bool isForAll, int places = Limits.Connections)
    {
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.Services.Configure<HostOptions>(options => options.ShutdownTimeout = _goodbye);
        builder.WebHost.UseKestrelCore().UseSockets(options => options.CreateBoundListenSocket = _ => socket).ConfigureKestrel(options =>
        {
            options.AddServerHeader = false;
            options.Limits.MaxRequestBodySize = Limits.Request;
            options.Listen((IPEndPoint)socket.LocalEndPoint!, listen =>
            {
                listen.Protocols = HttpProtocols.Http1;
                listen.Use(new Crowd(places, isForAll ? Limits.ConnectionsOfOne : places).Before);
            });
        });

        WebApplication app = builder.Build();
        PartitionedRateLimiter<IPAddress>? limit = isForAll ? Limits.Requests() : null;
        app.Use(next => context => Answer(context, next, limit));
        app.UseWebSockets(new WebSocketOptions { KeepAliveInterval = Limits.Ping, KeepAliveTimeout = Limits.Ping });
        foreach (IPages subject in pages)
            subject.Map(app);
        app.StartAsync().GetAwaiter().GetResult();
        return new Listener(app, socket);
    }

    /// <summary>What people on other machines can type to come here.</summary>
    public string[] Ways() => Sockets.WaysTo(_socket);

    public void Dispose()
    {
        using var limit = new CancellationTokenSource(_goodbye);
        try
        {
            Task.Run(() => _app.StopAsync(limit.Token)).GetAwaiter().GetResult(); // On the game's thread, its steps would wait for the game's next frame.
        }
        catch (OperationCanceledException)
        {
            // Whoever still waited for an answer has lost it, as with a pulled cable.
        }

        ((IDisposable)_app).Dispose();
    }

    private static async Task Answer(HttpContext context, RequestDelegate next, PartitionedRateLimiter<IPAddress>? limit)
    {
        if (Crowd.HasNoPlace(context))
        {
            context.Response.Headers.Connection = "close";
            if (context.GetEndpoint()?.Metadata.GetMetadata<ForNewcomers>() == null)
            {
                context.Response.StatusCode = HarbourGreeting.FullStatus;
                return;
            }
        }

        if (Visitors.IsPageOfElsewhere(context.Request, isForAll: limit != null))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }

        try
        {
            context.Features.Set(limit); // For lines that stay open.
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
                InvalidDataException => StatusCodes.Status400BadRequest, // A form that is none.
                _ => StatusCodes.Status500InternalServerError,
            };
            if (context.Response.StatusCode == StatusCodes.Status500InternalServerError && !context.RequestAborted.IsCancellationRequested)
                Log.Write($"{context.Request.Path}: {trouble}");
        }
    }

    /// <summary>The usual one would catch the terminal's Ctrl+C, which is meant for the game.</summary>
    private sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
