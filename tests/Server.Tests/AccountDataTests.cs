using System.Net;
using System.Text.Json;
using Platform;

namespace Server.Tests;

/// <summary>What the server keeps for a player's account: best times and points, the code for a second machine, and copies of save files.</summary>
public sealed class AccountDataTests : IDisposable
{
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Theory]
    [InlineData("Quor37_Level_1", "61000,90000,61000.5", "0,2,1")] // On boards of times, the smaller one leads.
    [InlineData("points-wall", "3,9,9", "2,0,1")] // Of equal points, those that came first lead.
    public async Task Boards_keep_the_best_result_of_each_player_and_rank_them(string board, string scores, string ranks)
    {
        TestClient[] players = [await _server.AddPlayer("A"), await _server.AddPlayer("B"), await _server.AddPlayer("C")];
        string worse = board.StartsWith("points", StringComparison.Ordinal) ? "1" : "999999";
        foreach ((TestClient player, string score) in players.Zip(scores.Split(',')))
        {
            await Report(player, board, score);
            await Report(player, board, worse);
            await Task.Delay(2);
        }

        BoardPage page = JsonSerializer.Deserialize<BoardPage>((await players[0].Send(HttpMethod.Get, $"/boards/{board}?rows=2")).Text)!;
        Assert.Equal((3, 2), (page.Total, page.Entries.Count));
        foreach ((TestClient player, string rank) in players.Zip(ranks.Split(',')))
            Assert.Equal((player.Id, rank),
                (player.Id, $"{JsonSerializer.Deserialize<BoardEntry>((await player.Send(HttpMethod.Get, $"/boards/{board}/own")).Text)!.Rank}"));

        await players[0].BeFriends(players[1]);
        page = JsonSerializer.Deserialize<BoardPage>((await players[0].Send(HttpMethod.Get, $"/boards/{board}?friends=1")).Text)!;
        Assert.Equal(new[] { players[0].Id, players[1].Id }.Order(), page.Entries.Select(entry => entry.Player).Order());
        Assert.Equal((HttpStatusCode.BadRequest, HttpStatusCode.BadRequest),
            (await Report(players[0], board, "NaN"), await Report(players[0], "..%2Fup", "5")));
    }

    [Fact]
    public async Task No_gift_is_lost_when_an_account_is_deleted()
    {
        TestClient bea = await _server.AddPlayer("Bea"), rolf = await _server.AddPlayer("Rolf");
        await bea.BeFriends(rolf);
        foreach ((TestClient from, TestClient to, int value) in new[] { (bea, rolf, 20), (rolf, bea, 7) })
        {
            Assert.Equal(HttpStatusCode.OK, (await from.Send(
                HttpMethod.Put, $"/documents/QuorPlayers/{to.Id}/Sharing/{Document.NewId()}",
                new StringContent($$"""{"senderId":"{{from.Id}}","type":"Gold Coin","value":{{value}}}"""))).Status);
        }

        Assert.Equal("Successful", await rolf.Ask("deleteplayer"));
        JsonElement[] gifts = JsonSerializer.Deserialize<JsonElement[]>((await bea.Send(HttpMethod.Get, $"/documents/QuorPlayers/{bea.Id}/Sharing")).Text)!;
        Assert.Equal(
            [(20, "Rolf", rolf.Id), (7, "Rolf", rolf.Id)],
            gifts.Select(gift => gift.GetProperty("Fields"))
                .Select(gift => (gift.GetProperty("value").GetInt32(), $"{gift.GetProperty("senderName")}", $"{gift.GetProperty("senderId")}")));
    }

    [Fact]
    public async Task Won_and_lost_challenges_still_count_when_the_opponents_account_is_deleted()
    {
        TestClient bea = await _server.AddPlayer("Bea"), rolf = await _server.AddPlayer("Rolf"), ada = await _server.AddPlayer("Ada");
        await bea.BeFriends(rolf);
        await bea.BeFriends(ada);
        foreach ((TestClient from, TestClient to, string result) in new[]
        {
            (bea, rolf, "Quit"), (bea, rolf, "Defeat"), (rolf, bea, "Victory"), (bea, rolf, "Victory"),
            (rolf, bea, "Quit"), (bea, rolf, "Declined"), (ada, bea, "Victory"),
        })
        {
            string id = Document.NewId();
            Assert.Equal(HttpStatusCode.OK, (await from.Send(
                HttpMethod.Put, $"/documents/QuorPlayerChallenges/{to.Id}/Challenges/{id}",
                new StringContent($$"""{"ChallengerID":"{{from.Id}}","LevelNo":3,"TargetTimer":90}"""))).Status);
            Assert.Equal("Successful", await to.Ask("updatechallenge", ("ChallengeID", id), ("ChallengeStatus", result)));
        }

        foreach (TestClient? leaving in new[] { null, rolf, ada })
        {
            if (leaving != null)
                await leaving.Ask("deleteplayer");
            Assert.Equal($"4{PlayerText.RecordSeparator}2", await bea.Ask("getchallengestatus", ("PlayerID", bea.Id)));
        }
    }

    [Fact]
    public async Task A_code_of_eight_characters_signs_a_second_machine_in_as_the_same_player_once()
    {
        TestClient first = await _server.AddPlayer("Bea"), second = await _server.AddPlayer("Somebody"), late = _server.NewClient();
        await first.Send(HttpMethod.Put, "/saves/OrvaneSavedFile", new ByteArrayContent([1, 2, 3]));
        string code = (await first.Send(HttpMethod.Post, "/account/code")).Text;
        Assert.Equal(HttpStatusCode.NotFound, await Enter(late, "WRONG234"));
        // People type it with blanks, dashes and small letters.
        Assert.Equal(HttpStatusCode.OK, await Enter(second, $" {code[..4].ToLowerInvariant()}-{code[4..]}"));
        Assert.Equal(HttpStatusCode.NotFound, await Enter(late, code));

        Assert.Equal(first.Id, await second.Ask("checkplayerdeviceid"));
        Assert.Equal("\u0001\u0002\u0003", (await second.Send(HttpMethod.Get, "/saves/OrvaneSavedFile")).Text);
        // The second machine's old account is deleted, because nobody could use it any more.
        Assert.Equal("Player does not exist", await first.Ask("getplayer", ("PlayerID", second.Id)));
        for (int i = 0; i < 3; i++)
            await Enter(late, "WRONG234");
        Assert.Equal(HttpStatusCode.TooManyRequests, await Enter(late, "WRONG234"));
    }

    [Fact]
    public async Task A_code_stays_valid_while_the_player_is_asked_and_when_another_machine_of_theirs_requests_one()
    {
        TestClient desk = await _server.AddPlayer("Bea"), laptop = await _server.AddPlayer("Bea"), rolf = await _server.AddPlayer("Rolf");
        Assert.Equal(HttpStatusCode.OK, await Enter(laptop, (await desk.Send(HttpMethod.Post, "/account/code")).Text));
        TestClient third = await _server.AddPlayer("Bea");
        await third.BeFriends(rolf);
        string code = (await desk.Send(HttpMethod.Post, "/account/code")).Text;
        await laptop.Send(HttpMethod.Post, "/account/code");
        Assert.Equal(HttpStatusCode.Conflict, await Enter(third, code, keepsFriends: true));
        Assert.Contains("Bea", await rolf.Ask("getfriends"));
        Assert.Equal(HttpStatusCode.OK, await Enter(third, code));
        Assert.Equal("You Have No Friends", await rolf.Ask("getfriends"));
    }

    [Fact]
    public async Task Only_the_player_can_read_their_saves_and_size_and_number_are_limited()
    {
        TestClient bea = await _server.AddPlayer("Bea"), rolf = await _server.AddPlayer("Rolf");
        Assert.Equal(HttpStatusCode.OK, await Put(bea, "OrvaneSavedFile", 2 << 20));
        Assert.Equal("", (await rolf.Send(HttpMethod.Get, "/saves/OrvaneSavedFile")).Text);
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, await Put(bea, "OrvaneSavedFile", (2 << 20) + 1));
        Assert.Equal(HttpStatusCode.BadRequest, await Put(bea, "..%2F..%2Fetc", 1));
        Assert.Equal(HttpStatusCode.Unauthorized, await Put(_server.NewClient(), "OrvaneSavedFile", 1));
        for (int i = 0; i < 4; i++)
            Assert.Equal(HttpStatusCode.OK, await Put(bea, $"More{i}", 1));
        Assert.Equal(HttpStatusCode.Conflict, await Put(bea, "TooMany", 1));
        Assert.Equal("", (await bea.Send(HttpMethod.Get, "/saves/TooMany")).Text);

        static async Task<HttpStatusCode> Put(TestClient caller, string name, int size) =>
            (await caller.Send(HttpMethod.Put, "/saves/" + name, new ByteArrayContent(new byte[size]))).Status;
    }

    private static async Task<HttpStatusCode> Enter(TestClient caller, string code, bool keepsFriends = false) => (await caller.Send(
        HttpMethod.Post, "/account/enter", new FormUrlEncodedContent(TestClient.Fields(("code", code), ("KeepFriends", keepsFriends ? "1" : "0"))))).Status;

    private static async Task<HttpStatusCode> Report(TestClient player, string board, string score) =>
        (await player.Send(HttpMethod.Post, "/boards/" + board, new FormUrlEncodedContent(TestClient.Fields(("Score", score))))).Status;
}
