using System.Net;
using System.Text;
using Platform;

namespace Server.Tests;

/// <summary>Whoever opens a harbour can answer with anything.</summary>
public sealed class StrangeHostTests : IDisposable
{
    private const string Hello = """{"Id":"strange","Version":1}""";

    private readonly HttpListener _host = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("guest").FullName;
    private readonly Engine.Web _web = new();
    private string _answer = Hello;

    public StrangeHostTests()
    {
        _host.Prefixes.Add($"http://{Place}/");
        _host.Start();
        _ = Task.Run(async () =>
        {
            while (_host.IsListening)
            {
                HttpListenerContext request = await _host.GetContextAsync();
                string text = request.Request.Url!.AbsolutePath == "/hello" && _answer.StartsWith('!') ? Hello : _answer.TrimStart('!');
                request.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: false);
            }
        });
    }

    private string Place { get; } = new AloneServer("").Place;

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
    [InlineData(Hello, JoinResult.Welcome)]
    public async Task Only_harbours_are_joined(string answer, JoinResult expected)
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
    public async Task Nonsense_is_taken_for_no_answer(string answer)
    {
        Harbour guest = Guest();
        await guest.Join(Place);
        _answer = "!" + answer;
        Assert.Null(await new Platform.Boards(guest).Top("b", 10, friends: false));
        Assert.True(await new Platform.Documents(guest, new LiveLine(guest)).Read("QuorPlayers/A/Sharing") is null or { Count: 0 });
        await new HarbourAccount(guest, () => "Bea").SignInByHand(); // Whatever it says, it doesn't throw.
    }

    private Harbour Guest() => new(_web, identity: Identity.In(_folder, ""));
}
