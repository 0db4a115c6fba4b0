using System.Net;
using System.Net.Sockets;
using System.Text;
using Platform;

namespace Game.Tests;

/// <summary>Lies between a game and a server, and can be pulled: before a question has arrived, or before its answer has.</summary>
internal sealed class Cable : IDisposable
{
    private readonly TcpListener _end = new(IPAddress.Loopback, 0);
    private volatile int _server;

    public Cable(string server)
    {
        Lead(server);
        _end.Start();
        _ = Run();
    }

    public enum Cut
    {
        None,
        Question,
        Answer,

        /// <summary>The server takes nothing more for now: "too many requests".</summary>
        Crowd,

        /// <summary>The server has no place left.</summary>
        Full,

        /// <summary>Nothing comes through, and nobody knows yet whether it will.</summary>
        Held,
    }

    public volatile Cut Is;

    public string Address => $"http://{_end.LocalEndpoint}";

    /// <summary>To a server that was started anew.</summary>
    public void Lead(string server) => _server = new Uri(server).Port;

    public void Dispose() => _end.Dispose();

    private async Task Run()
    {
        try
        {
            while (true)
                _ = Carry(await _end.AcceptTcpClientAsync().ConfigureAwait(false));
        }
        catch (Exception trouble) when (trouble is SocketException or ObjectDisposedException)
        {
            // Disposed.
        }
    }

    private async Task Carry(TcpClient game)
    {
        using (game)
        using (var server = new TcpClient())
        {
            try
            {
                await server.ConnectAsync(IPAddress.Loopback, _server).ConfigureAwait(false);
                await Task.WhenAny(Copy(game, server, Cut.Question), Copy(server, game, Cut.Answer)).ConfigureAwait(false);
            }
            catch (Exception trouble) when (trouble is SocketException or IOException)
            {
                // Both ends see a closed line.
            }
        }
    }

    private async Task Copy(TcpClient from, TcpClient to, Cut cut)
    {
        byte[] buffer = new byte[65536];
        while (await from.GetStream().ReadAsync(buffer).ConfigureAwait(false) is > 0 and var count)
        {
            while (Is == Cut.Held)
                await Task.Delay(10).ConfigureAwait(false);
            if (Is == cut)
                return;
            if (cut == Cut.Question && (Is == Cut.Full || (Is == Cut.Crowd && buffer.AsSpan().StartsWith("PUT "u8))))
            {
                string refusal = $"HTTP/1.1 {(Is == Cut.Full ? HarbourGreeting.FullStatus : 429)} No\r\nContent-Length: 0\r\nConnection: close\r\n\r\n";
                await from.GetStream().WriteAsync(Encoding.ASCII.GetBytes(refusal)).ConfigureAwait(false);
                return;
            }

            await to.GetStream().WriteAsync(buffer.AsMemory(0, count)).ConfigureAwait(false);
        }
    }
}
