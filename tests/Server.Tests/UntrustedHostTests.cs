using System.Net;
using System.Net.WebSockets;
using System.Text;
using Platform;

namespace Server.Tests;

/// <summary>A game that joins another player's server must bear any answer from there. A simple web server stands in for that one here.</summary>
public sealed class UntrustedHostTests : IDisposable
{
    private const string Hello = """{"Id":"strange","Version":1}""", Full = "503";

    private readonly HttpListener _host = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("guest").FullName;
    private readonly Engine.Web _web = new();
    private readonly TaskCompletionSource _isReady = new();
    private readonly Queue<string> _messages = []; // Each WebSocket that connects gets the next one.
    private string _answer = Hello;

    public UntrustedHostTests()
    {
        _host.Prefixes.Add($"http://{Place}/");
        _host.Start();
        _ = Task.Run(async () =>
        {
            while (_host.IsListening)
            {
                HttpListenerContext request = await _host.GetContextAsync();
                if (request.Request.Url!.AbsolutePath == "/gone")
                {
                    request.Response.ContentLength64 = 9;
                    request.Response.OutputStream.WriteByte(1);
                    request.Response.Abort(); // The connection breaks off in the middle of the answer.
                    continue;
                }

                if (request.Request.Url.AbsolutePath == "/slow")
                {
                    _ = _isReady.Task.ContinueWith(_ =>
                    {
                        if (request.Request.IsWebSocketRequest)
                            _ = request.AcceptWebSocketAsync(null);
                        else
                            request.Response.Close();
                    });
                    continue;
                }

                if (request.Request.IsWebSocketRequest)
                {
                    WebSocket live = (await request.AcceptWebSocketAsync(null)).WebSocket;
                    await live.SendAsync(Encoding.UTF8.GetBytes(_messages.Dequeue()), WebSocketMessageType.Text, true, default);
                    continue;
                }

                if (_answer == Full)
                    request.Response.StatusCode = 503;
                string text = request.Request.Url.AbsolutePath == "/hello" && _answer.StartsWith('!') ? Hello : _answer.TrimStart('!');
                request.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: false);
            }
        });
    }

    private string Place { get; } = new StandaloneServer("").Authority;

    public void Dispose()
    {
        _host.Close();
        _web.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData("<html>", JoinResult.NoHarbour)]
    [InlineData("null", JoinResult.NoHarbour)]
    [InlineData("""{"Id":null,"Version":1}""", JoinResult.NoHarbour)]
    [InlineData("""{"Id":"new","Version":2}""", JoinResult.OtherVersion)]
    [InlineData(Full, JoinResult.Full)]
    [InlineData(Hello, JoinResult.Welcome)]
    public async Task Only_a_server_with_the_right_greeting_is_joined(string answer, JoinResult expected)
    {
        _answer = answer;
        Assert.Equal(expected, await Guest().Join(Place));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("""{"Total":5,"Entries":null}""")]
    [InlineData("""{"Total":5,"Entries":[{"Player":null,"Name":"x","Rank":0,"Score":1,"Data":""}]}""")]
    [InlineData("""[{"Id":"1"}]""")]
    [InlineData("""[{"Id":1,"Fields":{}}]""")]
    [InlineData("|--|--|")]
    public async Task Answers_that_make_no_sense_are_treated_as_none(string answer)
    {
        Harbour guest = Guest();
        await guest.Join(Place);
        _answer = "!" + answer;
        Assert.Null(await new Platform.Boards(guest).Top("b", 10, friends: false));
        Assert.True(await new Platform.Documents(guest, new LiveConnection(guest)).Read("QuorPlayers/A/Sharing") is null or { Count: 0 });
        await new HarbourAccount(guest, () => "Bea").SignInManually(); // This must not throw.
    }

    /// <summary>The first message is strange, so the game connects once more, and gets the list.</summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("""{"Listen":1}""")]
    [InlineData("""{"Listen":1,"Documents":7}""")]
    [InlineData("""{"Push":{}}""")]
    public async Task After_a_message_that_makes_no_sense_the_game_still_gets_news(string message)
    {
        _messages.Enqueue(message);
        _messages.Enqueue("""{"Listen":1,"Documents":[]}""");
        Harbour guest = Guest();
        await guest.Join(Place);
        var heard = new TaskCompletionSource();
        var connection = new LiveConnection(guest);
        new Pushes(connection).Received += _ => { };
        using IDisposable listening = new Platform.Documents(guest, connection).Listen("QuorPlayers/A/Sharing", _ => heard.SetResult());
        await heard.Task.WaitAsync(TimeSpan.FromSeconds(10));
    }

    [Fact]
    public async Task An_answer_to_an_older_request_does_not_make_an_unreachable_server_count_as_reachable()
    {
        Harbour guest = Guest();
        await guest.Join(Place);
        Task<Engine.WebReply> early = guest.Ask($"http://{Place}/slow", null, default);
        Assert.Equal(0, (await guest.Ask($"http://{Place}/gone", null, default)).Status);
        Assert.Equal(HarbourState.Away, guest.State);
        _isReady.SetResult();
        Assert.True((await early).IsGood);
        Assert.Equal(HarbourState.Away, guest.State);
        await guest.Ask($"http://{Place}/hello", null, default);
        Assert.Equal(HarbourState.Joined, guest.State);
    }

    [Fact]
    public async Task A_live_connection_that_opens_only_after_the_player_has_left_is_closed()
    {
        Harbour guest = Guest();
        await guest.Join(Place);
        await guest.Ask($"http://{Place}/hello", null, default); // Makes the key, so that the next line asks for the connection at once.
        Task<System.Net.WebSockets.WebSocket?> opening = guest.Connect("/slow");
        await guest.Leave();
        _isReady.SetResult();
        Assert.Null(await opening);
    }

    [Fact]
    public async Task A_player_whom_a_full_server_rejects_knows_why_and_is_joined_again_later()
    {
        Harbour guest = Guest();
        await guest.Join(Place);
        foreach ((string answer, HarbourState state, bool isFull) in ((string, HarbourState, bool)[])[(Full, HarbourState.Away, true),
            (Hello, HarbourState.Joined, false), ("<html>", HarbourState.Joined, false)])
        {
            _answer = answer;
            for (int i = 0; i < 2; i++) // The second time, the game already has the state that it must keep.
            {
                await guest.Ask($"http://{Place}/boards", null, default);
                Assert.Equal((state, isFull), (guest.State, guest.IsFull));
            }
        }
    }

    /// <summary>The connection of a game that joins the server.</summary>
    private Harbour Guest() => new(_web, identity: Identity.LoadOrCreate(_folder, ""));
}
