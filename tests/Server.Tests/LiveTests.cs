using System.Diagnostics;
using System.Net;
using Microsoft.Data.Sqlite;
using Platform;

namespace Server.Tests;

public sealed class LiveTests
{
    [Fact]
    public async Task Whoever_listens_hears_on_after_the_server_was_killed()
    {
        string data = Directory.CreateTempSubdirectory("harbour").FullName;
        using var web = new Engine.Web();
        var harbour = new Harbour(web, identity: Identity.LoadOrCreate(data, ""));
        var alone = new AloneServer(data);
        Process server = await alone.Start();
        Assert.Equal(JoinResult.Welcome, await harbour.Join(alone.Place));
        var account = new HarbourAccount(harbour, () => "Bea");
        await account.SignInManually();
        List<int> heard = [];
        var documents = new Platform.Documents(harbour, new LiveConnection(harbour));
        using IDisposable listening = documents.Listen($"QuorPlayers/{account.PlayerId}/Sharing", gifts => heard.Add(gifts.Count));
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
    public async Task A_notice_comes_once_even_if_nobody_can_write_that_it_was_seen()
    {
        using var server = new TestHarbour();
        using var web = new Engine.Web();
        var harbour = new Harbour(web, identity: Identity.LoadOrCreate(server.Folder, ""));
        await harbour.Join(server.Address);
        var account = new HarbourAccount(harbour, () => "Bea");
        await account.SignInManually();
        await harbour.Ask(harbour.Address + "/vespary/new/adduser.php", [new("PlayerID", account.PlayerId)], default);
        Caller rolf = await server.Player("Rolf");
        string handle = await rolf.Ask("getplayertokenid", ("PlayerID", account.PlayerId));
        await rolf.Send(HttpMethod.Post, "/vespary/fcmnot.php", new FormUrlEncodedContent(Caller.Fields(("TokenID", handle), ("Type", "FriendRequest"))));
        using (var database = new SqliteConnection($"Data Source={Path.Combine(server.Folder, "harbour.db")};Pooling=False"))
        {
            database.Open();
            using SqliteCommand fill = database.CreateCommand();
            fill.CommandText = "CREATE TRIGGER full BEFORE DELETE ON pushes BEGIN SELECT RAISE(ABORT, 'The disk is full'); END";
            fill.ExecuteNonQuery();
        }

        int told = 0;
        new Pushes(new LiveConnection(harbour)).Received += _ => told++;
        await Until(() => told > 0);
        await Task.Delay(3000); // Whoever was cut off is back by then.
        Assert.Equal(1, told);
    }

    [Fact]
    public async Task Invitations_pay_their_sender_once_for_each_who_comes()
    {
        using var harbour = new TestHarbour();
        Caller bea = await harbour.Player("Bea"), rolf = await harbour.Player("Rolf"), fern = await harbour.Player("Fern");
        Assert.Equal("Successful", await bea.Ask("addplayerdeviceid", ("DeviceID", "d1")));
        Assert.Equal("ERROR", await rolf.Ask("addplayerdeviceid", ("DeviceID", "d1"))); // Read from the invitation.
        Assert.Equal(HttpStatusCode.NotFound, (await bea.Send(HttpMethod.Get, "/tree/referrals/d1")).Status);
        Assert.Equal(HttpStatusCode.Forbidden, await Post(bea, "credit"));
        for (int i = 0; i < 2; i++)
            await Post(rolf, "credit");
        Assert.Equal("""{"Coins":10}""", (await bea.Send(HttpMethod.Get, "/tree/referrals/d1")).Text);
        await Post(fern, "credit");
        for (int i = 0; i < 2; i++)
            await Post(bea, "taken"); // Only what was told.
        Assert.Equal("""{"Coins":10}""", (await bea.Send(HttpMethod.Get, "/tree/referrals/d1")).Text);
        Assert.Equal(HttpStatusCode.Forbidden, await Post(rolf, "taken"));

        static async Task<HttpStatusCode> Post(Caller by, string what) => (await by.Send(HttpMethod.Post, "/tree/referrals/d1/" + what)).Status;
    }

    private static async Task Until(Func<bool> isSo)
    {
        for (int i = 0; i < 500 && !isSo(); i++)
            await Task.Delay(20);
        Assert.True(isSo());
    }
}
