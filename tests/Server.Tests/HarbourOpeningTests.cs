using Platform;

namespace Server.Tests;

public sealed class HarbourOpeningTests
{
    [Fact]
    public async Task A_server_that_was_opened_without_a_network_is_closed_again()
    {
        using var web = new Engine.Web();
        var server = new ServerWithoutNetwork();
        var harbour = new Harbour(web, server: server);

        Assert.Empty(await harbour.Open());
        Assert.Equal((HarbourState.Alone, false), (harbour.State, server.IsOpen));
    }

    /// <summary>A server that opens, but has no address at which other machines can reach it.</summary>
    private sealed class ServerWithoutNetwork : ILocalServer
    {
        public bool IsOpen { get; private set; }
        public string Address => "http://127.0.0.1:1";
        public bool IsInUse => false;

        public Task<string[]> Open()
        {
            IsOpen = true;
            return JoinAddresses();
        }

        public Task<string[]> JoinAddresses() => Task.FromResult<string[]>([]);

        public Task Close()
        {
            IsOpen = false;
            return Task.CompletedTask;
        }
    }
}
