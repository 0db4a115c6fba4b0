using System.Net;
using System.Net.Sockets;

namespace Engine.Tests.Services;

public class WebTests
{
    [Fact]
    public async Task A_reset_connection_ends_a_download_without_an_exception_and_the_file_keeps_what_has_come()
    {
        CancellationToken token = TestContext.Current.CancellationToken;
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var hasSome = new TaskCompletionSource();
        using var web = new Web();
        string file = Path.GetTempFileName();
        Task<WebReply> download = web.Download($"http://{server.LocalEndpoint}/", file, TimeSpan.FromSeconds(20), _ => hasSome.TrySetResult(), token: token);

        using (Socket connection = await server.AcceptSocketAsync(token))
        {
            await connection.SendAsync("HTTP/1.1 200 OK\r\nContent-Length: 1000\r\n\r\nabc"u8.ToArray());
            await hasSome.Task.WaitAsync(TimeSpan.FromSeconds(20), token);
            connection.LingerState = new LingerOption(true, 0); // Closing resets the connection then.
        }

        Assert.False((await download).IsGood);
        Assert.Equal("abc", await File.ReadAllTextAsync(file, token));
        File.Delete(file);
    }
}
