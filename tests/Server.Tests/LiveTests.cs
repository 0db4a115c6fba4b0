using System.Diagnostics;
using System.Net;
using Platform;

namespace Server.Tests;

public sealed class LiveTests
{
    [Fact]
    public async Task Whoever_listens_hears_on_after_the_server_was_killed()
    {
        string data = Directory.CreateTempSubdirectory("harbour").FullName;
        using var web = new Engine.Web();
        var harbour = new Harbour(web, identity: Identity.In(data, ""));
        var alone = new AloneServer(data);
        Process server = await alone.Start();
        Assert.Equal(JoinResult.Welcome, await harbour.Join(alone.Place));
        var account = new HarbourAccount(harbour, () => "Bea");
        await account.SignInByHand();
        List<int> heard = [];
        var documents = new Platform.Documents(harbour, new LiveLine(harbour));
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
