using System.Net;
using System.Net.Sockets;
using System.Text;
using Platform;

namespace Game.Tests;

/// <summary>A connection between a game and a server in which a test can cause faults, such as a lost request or a lost answer.</summary>
internal sealed class FaultyConnection : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly TaskCompletionSource _delivery = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private volatile int _server;

    public FaultyConnection(string server)
    {
        ConnectTo(server);
        _listener.Start();
        _ = Run();
    }

    public enum Fault
    {
        None,
        /// <summary>The connection closes before the request has reached the server.</summary>
        RequestLost,
        /// <summary>The server has handled the request, but the connection closes before its answer has reached the game.</summary>
        AnswerLost,

        /// <summary>Every request that writes a document is refused with status 429, "too many requests".</summary>
        TooManyRequests,

        /// <summary>Every request is refused with the status of a server that has no place for another player.</summary>
        ServerFull,

        /// <summary>Everything waits until another value is set.</summary>
        Delayed,

        /// <summary>The answers wait until <see cref="DeliverLateAnswers"/> is called. Those that are sent after another value is set overtake them.</summary>
        AnswerLate,
    }

    /// <summary>The fault that happens to everything that is sent from now on.</summary>
    public volatile Fault Current;

    /// <summary>Whether an answer waits because of <see cref="Fault.AnswerLate"/>.</summary>
    public volatile bool HasLateAnswer;

    public string Address => $"http://{_listener.LocalEndpoint}";

    /// <summary>Leads to another server from now on, such as one that was restarted.</summary>
    public void ConnectTo(string server) => _server = new Uri(server).Port;

    public void DeliverLateAnswers() => _delivery.SetResult();

    public void Dispose() => _listener.Dispose();

    private async Task Run()
    {
        try
        {
            while (true)
                _ = Forward(await _listener.AcceptTcpClientAsync().ConfigureAwait(false));
        }
        catch (Exception trouble) when (trouble is SocketException or ObjectDisposedException)
        {
            // This connection was disposed.
        }
    }

    private async Task Forward(TcpClient game)
    {
        using (game)
        using (var server = new TcpClient())
        {
            try
            {
                await server.ConnectAsync(IPAddress.Loopback, _server).ConfigureAwait(false);
                await Task.WhenAny(Copy(game, server, Fault.RequestLost), Copy(server, game, Fault.AnswerLost)).ConfigureAwait(false);
            }
            catch (Exception trouble) when (trouble is SocketException or IOException)
            {
                // Both ends notice that the connection is closed.
            }
        }
    }

    private async Task Copy(TcpClient from, TcpClient to, Fault fault)
    {
        byte[] buffer = new byte[65536];
        while (await from.GetStream().ReadAsync(buffer).ConfigureAwait(false) is > 0 and var count)
        {
            while (Current == Fault.Delayed)
                await Task.Delay(10).ConfigureAwait(false);
            if (Current == fault)
                return;
            if (fault == Fault.AnswerLost && Current == Fault.AnswerLate)
            {
                HasLateAnswer = true;
                await _delivery.Task.ConfigureAwait(false);
            }

            if (fault == Fault.RequestLost && (Current == Fault.ServerFull || (Current == Fault.TooManyRequests && buffer.AsSpan().StartsWith("PUT "u8))))
            {
                string refusal = $"HTTP/1.1 {(Current == Fault.ServerFull ? HarbourGreeting.FullStatus : 429)} No\r\nContent-Length: 0\r\nConnection: close\r\n\r\n";
                await from.GetStream().WriteAsync(Encoding.ASCII.GetBytes(refusal)).ConfigureAwait(false);
                return;
            }

            await to.GetStream().WriteAsync(buffer.AsMemory(0, count)).ConfigureAwait(false);
        }
    }
}
