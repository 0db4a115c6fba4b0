using System.Diagnostics;
using System.Net;
using Microsoft.Data.Sqlite;
using Platform;

namespace Server.Tests;

/// <summary>Live messages from the server to games, and the coins that invitations bring.</summary>
public sealed class LiveTests
{
    [Fact]
    public async Task A_game_that_listens_to_documents_is_told_again_after_the_server_was_killed()
    {
        string data = Directory.CreateTempSubdirectory("harbour").FullName;
        var alone = new StandaloneServer(data);
        Process server = await alone.Start();
        using SignedInGame game = await SignedInGame.Join(alone.Authority);
        List<int> heard = [];
        var documents = new Platform.Documents(game.Harbour, new LiveConnection(game.Harbour));
        using IDisposable listening = documents.Listen($"QuorPlayers/{game.PlayerId}/Sharing", gifts => heard.Add(gifts.Count));
        await Until(() => heard.Count == 1);

        server.Kill();
        await server.WaitForExitAsync();
        server.Dispose();
        using (server = await alone.Start())
        {
            await Until(() => heard.Count == 2);
            Assert.Equal([0, 0], heard);
            server.Kill();
        }

        Directory.Delete(data, recursive: true);
    }

    [Fact]
    public async Task A_notice_comes_once_even_if_the_server_cannot_save_that_it_was_delivered()
    {
        using var server = new TestServer();
        using SignedInGame game = await SignedInGame.Join(server.Address);
        await game.Harbour.Ask(game.Harbour.Address + "/vespary/new/adduser.php", [new("PlayerID", game.PlayerId)], default);
        TestClient rolf = await server.AddPlayer("Rolf");
        string handle = await rolf.Ask("getplayertokenid", ("PlayerID", game.PlayerId));
        await rolf.Send(HttpMethod.Post, "/vespary/fcmnot.php", new FormUrlEncodedContent(TestClient.Fields(("TokenID", handle), ("Type", "FriendRequest"))));
        using (var database = new SqliteConnection($"Data Source={Path.Combine(server.Folder, "harbour.db")};Pooling=False"))
        {
            database.Open();
            using SqliteCommand fill = database.CreateCommand();
            fill.CommandText = "CREATE TRIGGER full BEFORE DELETE ON pushes BEGIN SELECT RAISE(ABORT, 'The disk is full'); END";
            fill.ExecuteNonQuery();
        }

        int told = 0;
        new Pushes(new LiveConnection(game.Harbour)).Received += _ => told++;
        await Until(() => told > 0);
        await Task.Delay(3000); // By then, the game has connected again if the server has closed the connection.
        Assert.Equal(1, told);
    }

    [Fact]
    public async Task An_invitation_pays_its_sender_once_for_each_player_who_comes()
    {
        using var server = new TestServer();
        TestClient bea = await server.AddPlayer("Bea"), rolf = await server.AddPlayer("Rolf"), fern = await server.AddPlayer("Fern");
        Assert.Equal(HttpStatusCode.NotFound, await Post(rolf, "credit")); // The sender isn't known here, so the game must ask the next harbour, too.
        Assert.Equal("Successful", await bea.Ask("addplayerdeviceid", ("DeviceID", "d1")));
        // Anybody can read this id in an invitation, so another player can't take it.
        Assert.Equal("ERROR", await rolf.Ask("addplayerdeviceid", ("DeviceID", "d1")));
        Assert.Equal(HttpStatusCode.NotFound, (await bea.Send(HttpMethod.Get, "/tree/referrals/d1")).Status);
        Assert.Equal(HttpStatusCode.Forbidden, await Post(bea, "credit"));
        for (int i = 0; i < 2; i++)
            await Post(rolf, "credit");
        Assert.Equal("""{"Coins":10}""", (await bea.Send(HttpMethod.Get, "/tree/referrals/d1")).Text);
        await Post(fern, "credit");
        for (int i = 0; i < 2; i++)
            await Post(bea, "taken"); // Takes only the coins that were told before.
        Assert.Equal("""{"Coins":10}""", (await bea.Send(HttpMethod.Get, "/tree/referrals/d1")).Text);
        Assert.Equal(HttpStatusCode.Forbidden, await Post(rolf, "taken"));

        static async Task<HttpStatusCode> Post(TestClient by, string what) => (await by.Send(HttpMethod.Post, "/tree/referrals/d1/" + what)).Status;
    }

    [Fact]
    public async Task What_a_player_has_sent_disappears_at_once_when_their_account_goes()
    {
        using var server = new TestServer();
        using SignedInGame game = await SignedInGame.Join(server.Address);
        string path = $"QuorFriendRequest/{game.PlayerId}/Requests";
        TestClient rolf = await server.AddPlayer("Rolf"), fern = await server.AddPlayer("Fern"), other = await server.AddPlayer("Other");
        foreach (TestClient sender in (TestClient[])[rolf, fern])
            await sender.Send(HttpMethod.Put, $"/documents/{path}/{Document.NewId()}", new StringContent($$"""{"SenderPlayerID":"{{sender.Id}}"}"""));
        int waiting = 0;
        using IDisposable listening = new Platform.Documents(game.Harbour, new LiveConnection(game.Harbour)).Listen(path, requests => waiting = requests.Count);
        await Until(() => waiting == 2);

        await rolf.Ask("deleteplayer");
        await Until(() => waiting == 1);
        string code = (await other.Send(HttpMethod.Post, "/account/code")).Text;
        await fern.Send(HttpMethod.Post, "/account/enter", new FormUrlEncodedContent(TestClient.Fields(("code", code)))); // Fern's own account is deleted.
        await Until(() => waiting == 0);
    }

    private static async Task Until(Func<bool> isSo)
    {
        for (int i = 0; i < 500 && !isSo(); i++)
            await Task.Delay(20);
        Assert.True(isSo());
    }
}
