using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Engine;
using Microsoft.Data.Sqlite;
using Platform;

namespace Server.Tests;

public sealed class ServerTests
{
    [Fact]
    public async Task Time_place_and_counts_are_answered_without_a_key()
    {
        using var harbour = new TestHarbour();
        Caller game = harbour.Stranger().WithoutKey();
        string time = (await game.Send(HttpMethod.Get, "/mirelgames/Timer.php?05/04/2026 12:00")).Text;
        Assert.Matches(@"^Current date and local time on this server is \d\d-\d\d-\d{4} \d\d:\d\d:\d\d$", time);
        Assert.Equal("""{"country":"Neap","regionName":"","city":""}""", (await game.Send(HttpMethod.Get, "/json/")).Text);
        await game.Send(HttpMethod.Post, "/json/", new FormUrlEncodedContent(Caller.Fields(("country", "Ebb"), ("city", "Low"))));
        Assert.Equal("""{"country":"Ebb","regionName":"","city":"Low"}""", (await game.Send(HttpMethod.Get, "/json/")).Text);
        Assert.Equal(HttpStatusCode.NoContent, (await game.Send(HttpMethod.Get, "/generate_204")).Status);
        foreach (string page in (string[])["DailyActiveUsers/track_login", "DailyActiveUsers/track_install", "DailyActiveUsers/track_level", "UpdateProgress/allGames_update_progress"])
            Assert.Equal("ok", (await game.Send(HttpMethod.Post, $"/CommonAnalytics/{page}.php", new FormUrlEncodedContent([]))).Text);
    }

    [Theory]
    [InlineData("no,de-AT;q=0.8,en;q=0.5", "<title>Die lange Ebbe</title>")]
    [InlineData("zh-TW", "<title>漫長的退潮</title>")]
    [InlineData("eo", "<title>The Long Ebb</title>")]
    public async Task An_invitation_speaks_the_language_of_who_opens_it(string languages, string title)
    {
        using var harbour = new TestHarbour();
        Assert.Contains(title, (await harbour.Stranger().Send(HttpMethod.Get, "/commonrefferal?gameid=ebb&referrer=A", null, ("Accept-Language", languages))).Text);
    }

    [Theory]
    [InlineData("Origin", "http://elsewhere.example", HttpStatusCode.Forbidden)]
    [InlineData("Host", "elsewhere.example", HttpStatusCode.Forbidden)]
    [InlineData("Sec-Fetch-Site", "cross-site", HttpStatusCode.Forbidden)] // A picture in a page says no more.
    [InlineData("Sec-Fetch-Site", "none", HttpStatusCode.OK)] // The game has opened it.
    public async Task Web_pages_cannot_use_the_server_of_the_machine_they_are_read_on(string header, string value, HttpStatusCode answer)
    {
        using var harbour = new TestHarbour();
        Assert.Equal(answer, (await harbour.Stranger().Send(HttpMethod.Get, "/json/", null, (header, value))).Status);
    }

    [Fact]
    public async Task A_damaged_database_is_set_aside_and_all_goes_on()
    {
        using var harbour = new TestHarbour();
        await harbour.Player("Bea");
        List<string> told = [];
        Action<string> usual = Log.Write;
        Log.Write = told.Add;
        try
        {
            harbour.Restart(() => File.WriteAllBytes(Path.Combine(harbour.Folder, "harbour.db"), RandomNumberGenerator.GetBytes(9000)));
            Assert.Equal(8, (await harbour.Player("Bea")).Id.Length);
        }
        finally
        {
            Log.Write = usual;
        }

        Assert.Contains(told, line => line.Contains("set aside", StringComparison.Ordinal));
        Assert.True(File.Exists(Path.Combine(harbour.Folder, "harbour.db.damaged-1")));
    }

    [Fact]
    public async Task A_game_that_is_opened_twice_shares_its_database_and_only_one_opens_it_to_others()
    {
        using var harbour = new TestHarbour();
        await harbour.Player("Early");
        using var second = new HarbourServer(new ServerOptions { Data = harbour.Folder });
        using var client = new HttpClient();
        var late = new Caller(client, () => second.Address, RandomNumberGenerator.GetHexString(64));
        Task<Caller>[] some = [.. Enumerable.Range(0, 20).Select(i => harbour.Player($"Bea {i}"))];
        string id = await late.Ask("addplayer", ("PlayerUserName", "Rolf"));
        Caller[] players = await Task.WhenAll(some);
        Assert.Contains("|Rolf|", await players[0].Ask("getplayer", ("PlayerID", id)), StringComparison.Ordinal);
        Assert.Contains("|Bea 19|", await late.Ask("getplayer", ("PlayerID", players[19].Id)), StringComparison.Ordinal);

        Assert.Equal((0, true), ((await second.Open()).Length, second.IsInUse));
        using Process alone = new AloneServer(harbour.Folder).Begin();
        await alone.WaitForExitAsync();
        Assert.Equal(1, alone.ExitCode);
        Assert.Contains(harbour.Folder, Assert.Single((await alone.StandardError.ReadToEndAsync()).Split('\n', StringSplitOptions.RemoveEmptyEntries)), StringComparison.Ordinal);

        harbour.Restart(() => second.Open().Wait()); // The first window is closed meanwhile.
        Assert.False(second.IsInUse);
    }

    /// <summary>Else live lines would break off, for their pings stay unanswered, too.</summary>
    [Fact]
    public async Task Who_wants_nothing_written_is_answered_while_many_wait_for_the_disk()
    {
        using var harbour = new TestHarbour();
        await harbour.Player("Bea");
        using var disk = new SqliteConnection($"Data Source={Path.Combine(harbour.Folder, "harbour.db")};Pooling=False");
        disk.Open();
        Task<Caller>[] some;
        using (disk.BeginTransaction()) // Until it ends, nobody else can write.
        {
            some = [.. Enumerable.Range(0, 50).Select(i => harbour.Player($"Rolf {i}"))];
            Assert.Equal(HttpStatusCode.OK, (await harbour.Stranger().Send(HttpMethod.Get, HarbourGreeting.Page).WaitAsync(TimeSpan.FromSeconds(5))).Status);
            Assert.DoesNotContain(some, static player => player.IsCompleted);
        }

        await Task.WhenAll(some);
    }

    [Theory]
    [InlineData(310, 10)] // The system allows no more.
    [InlineData(4096, 40)] // One machine gets no more.
    public async Task Who_finds_no_place_is_told_so_until_somebody_leaves(int files, int places)
    {
        string data = Directory.CreateTempSubdirectory("harbour").FullName;
        var alone = new AloneServer(data);
        using Process server = await alone.Start(files);
        try
        {
            using Engine.Web early = new(), late = new();
            Harbour inside = new(early), outside = new(late);
            Assert.Equal(JoinResult.Welcome, await inside.Join(alone.Place));
            List<TcpClient> others = [];
            while (others.Count < places - 1)
                others.Add(await Enter(new Uri(inside.Address)));

            for (int i = 0; i < 60; i++) // More than can be told at once: whoever was told has gone.
                Assert.Equal(JoinResult.Full, await outside.Join(alone.Place));
            Assert.True((await late.Get(inside.Address + "/?addfriends=MFRGG")).IsGood); // Whoever clicks an invitation is led into the game, which says so.
            Assert.True((await inside.Ask(inside.Address + HarbourGreeting.Page, null, default)).IsGood);
            others[0].Dispose();
            for (int i = 0; i < 100 && await outside.Join(alone.Place) == JoinResult.Full; i++)
                await Task.Delay(20);
            Assert.Equal(HarbourState.Joined, outside.State);
            others.ForEach(static other => other.Dispose());
        }
        finally
        {
            server.Kill();
        }

        Directory.Delete(data, recursive: true);

        static async Task<TcpClient> Enter(Uri harbour)
        {
            var visitor = new TcpClient(harbour.Host, harbour.Port);
            await visitor.GetStream().WriteAsync("GET /hello HTTP/1.1\r\nHost: harbour\r\n\r\n"u8.ToArray());
            Assert.NotEqual(0, await visitor.GetStream().ReadAsync(new byte[1000]));
            return visitor;
        }
    }

    [Fact]
    public async Task An_answer_that_was_given_outlives_a_kill()
    {
        string data = Directory.CreateTempSubdirectory("harbour").FullName;
        using var client = new HttpClient();
        var alone = new AloneServer(data);
        List<Caller> known = [];
        for (int run = 0; run < 3; run++)
        {
            using (Process server = await alone.Start())
            {
                foreach (Caller player in known.TakeLast(60))
                    Assert.Equal(player.Id, await player.Ask("checkplayerdeviceid"));

                Task? kill = null;
                try
                {
                    while (true)
                    {
                        var player = new Caller(client, () => "http://" + alone.Place, RandomNumberGenerator.GetHexString(64));
                        player.Id = await player.Ask("addplayer", ("PlayerUserName", "Bea"));
                        if (player.Id != "429") // One machine may not ask all the time.
                            known.Add(player);
                        kill ??= Task.Delay(10 + 7 * run).ContinueWith(_ => server.Kill(), TaskScheduler.Default);
                    }
                }
                catch (HttpRequestException)
                {
                    await server.WaitForExitAsync();
                }
            }
        }

        Assert.True(known.Count >= 3);
        Directory.Delete(data, recursive: true);
    }
}
