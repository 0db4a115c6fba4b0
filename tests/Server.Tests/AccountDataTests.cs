using System.Net;
using System.Text.Json;
using Platform;

namespace Server.Tests;

public sealed class AccountDataTests : IDisposable
{
    private readonly TestHarbour _harbour = new();

    public void Dispose() => _harbour.Dispose();

    [Theory]
    [InlineData("Quor37_Level_1", "61000,90000,61000.5", "0,2,1")] // Times: the smaller one leads.
    [InlineData("points-wall", "3,9,9", "2,0,1")] // Of equal ones, the first.
    public async Task Boards_keep_the_best_of_each_player(string board, string scores, string ranks)
    {
        Caller[] players = [await _harbour.Player("A"), await _harbour.Player("B"), await _harbour.Player("C")];
        string worse = board.StartsWith("points", StringComparison.Ordinal) ? "1" : "999999";
        foreach ((Caller player, string score) in players.Zip(scores.Split(',')))
        {
            await Report(player, board, score);
            await Report(player, board, worse);
            await Task.Delay(2);
        }

        BoardPage page = JsonSerializer.Deserialize<BoardPage>((await players[0].Send(HttpMethod.Get, $"/boards/{board}?rows=2")).Text)!;
        Assert.Equal((3, 2), (page.Total, page.Entries.Count));
        foreach ((Caller player, string rank) in players.Zip(ranks.Split(',')))
            Assert.Equal((player.Id, rank), (player.Id, $"{JsonSerializer.Deserialize<BoardEntry>((await player.Send(HttpMethod.Get, $"/boards/{board}/own")).Text)!.Rank}"));

        await players[0].BeFriends(players[1]);
        page = JsonSerializer.Deserialize<BoardPage>((await players[0].Send(HttpMethod.Get, $"/boards/{board}?friends=1")).Text)!;
        Assert.Equal(new[] { players[0].Id, players[1].Id }.Order(), page.Entries.Select(entry => entry.Player).Order());
        Assert.Equal((HttpStatusCode.BadRequest, HttpStatusCode.BadRequest), (await Report(players[0], board, "NaN"), await Report(players[0], "..%2Fup", "5")));
    }

    [Fact]
    public async Task Eight_signs_make_a_second_machine_the_same_player_once()
    {
        Caller first = await _harbour.Player("Bea"), second = await _harbour.Player("Somebody"), late = _harbour.Stranger();
        await first.Send(HttpMethod.Put, "/saves/OrvaneSavedFile", new ByteArrayContent([1, 2, 3]));
        string code = (await first.Send(HttpMethod.Post, "/account/code")).Text;
        Assert.Equal(HttpStatusCode.NotFound, await Enter(late, "WRONG234"));
        Assert.Equal(HttpStatusCode.OK, await Enter(second, $" {code[..4].ToLowerInvariant()}-{code[4..]}")); // As people type.
        Assert.Equal(HttpStatusCode.NotFound, await Enter(late, code));

        Assert.Equal(first.Id, await second.Ask("checkplayerdeviceid"));
        Assert.Equal("\u0001\u0002\u0003", (await second.Send(HttpMethod.Get, "/saves/OrvaneSavedFile")).Text);
        Assert.Equal("Player does not exist", await first.Ask("getplayer", ("PlayerID", second.Id))); // Nobody could play it any more.
        for (int i = 0; i < 3; i++)
            await Enter(late, "WRONG234");
        Assert.Equal(HttpStatusCode.TooManyRequests, await Enter(late, "WRONG234"));

        static async Task<HttpStatusCode> Enter(Caller caller, string code) =>
            (await caller.Send(HttpMethod.Post, "/account/enter", new FormUrlEncodedContent(Caller.Fields(("code", code))))).Status;
    }

    [Fact]
    public async Task Saves_belong_to_their_player_and_have_limits()
    {
        Caller bea = await _harbour.Player("Bea"), rolf = await _harbour.Player("Rolf");
        Assert.Equal(HttpStatusCode.OK, await Put(bea, "OrvaneSavedFile", 2 << 20));
        Assert.Equal("", (await rolf.Send(HttpMethod.Get, "/saves/OrvaneSavedFile")).Text);
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, await Put(bea, "OrvaneSavedFile", (2 << 20) + 1));
        Assert.Equal(HttpStatusCode.BadRequest, await Put(bea, "..%2F..%2Fetc", 1));
        Assert.Equal(HttpStatusCode.Unauthorized, await Put(_harbour.Stranger(), "OrvaneSavedFile", 1));
        for (int i = 0; i < 4; i++)
            Assert.Equal(HttpStatusCode.OK, await Put(bea, $"More{i}", 1));
        Assert.Equal(HttpStatusCode.Conflict, await Put(bea, "TooMany", 1));
        Assert.Equal("", (await bea.Send(HttpMethod.Get, "/saves/TooMany")).Text);

        static async Task<HttpStatusCode> Put(Caller caller, string name, int size) => (await caller.Send(HttpMethod.Put, "/saves/" + name, new ByteArrayContent(new byte[size]))).Status;
    }

    private static async Task<HttpStatusCode> Report(Caller player, string board, string score) =>
        (await player.Send(HttpMethod.Post, "/boards/" + board, new FormUrlEncodedContent(Caller.Fields(("Score", score))))).Status;
}
