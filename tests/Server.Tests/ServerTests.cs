using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Engine;
using Microsoft.Data.Sqlite;
using Platform;

namespace Server.Tests;

/// <summary>The server as a whole: what it answers to whom, and what happens when it is damaged, overloaded or killed.</summary>
public sealed class ServerTests
{
    [Fact]
    public void The_server_needs_no_libraries_for_graphics_and_sound()
    {
        string libraries = File.ReadAllText(Path.ChangeExtension(typeof(HarbourServer).Assembly.Location, ".deps.json"));
        Assert.DoesNotContain("\"Engine/", libraries, StringComparison.Ordinal); // The engine would bring them all.
    }

    [Fact]
    public async Task Time_country_and_counts_are_answered_without_a_key()
    {
        using var server = new TestServer();
        TestClient game = server.NewClient().WithoutKey();
        string time = (await game.Send(HttpMethod.Get, "/mirelgames/Timer.php?05/04/2026 12:00")).Text;
        Assert.Matches(@"^Current date and local time on this server is \d\d-\d\d-\d{4} \d\d:\d\d:\d\d$", time);
        Assert.Equal("""{"country":"Neap","regionName":"","city":""}""", (await game.Send(HttpMethod.Get, "/json/")).Text);
        await game.Send(HttpMethod.Post, "/json/", new FormUrlEncodedContent(TestClient.Fields(("country", "Ebb"), ("city", "Low"))));
        Assert.Equal("""{"country":"Ebb","regionName":"","city":"Low"}""", (await game.Send(HttpMethod.Get, "/json/")).Text);
        Assert.Equal(HttpStatusCode.NoContent, (await game.Send(HttpMethod.Get, "/generate_204")).Status);
        foreach (string page in (string[])["DailyActiveUsers/track_login", "DailyActiveUsers/track_install",
            "DailyActiveUsers/track_level", "UpdateProgress/allGames_update_progress"])
            Assert.Equal("ok", (await game.Send(HttpMethod.Post, $"/CommonAnalytics/{page}.php", new FormUrlEncodedContent([]))).Text);
    }

    [Theory]
    [InlineData("no,de-AT;q=0.8,en;q=0.5", "<title>Die lange Ebbe</title>")]
    [InlineData("zh-TW", "<title>漫長的退潮</title>")]
    [InlineData("eo", "<title>The Long Ebb</title>")]
    public async Task The_page_of_an_invitation_is_in_the_language_of_the_browser(string languages, string title)
    {
        using var server = new TestServer();
        Assert.Contains(title, (await server.NewClient()
            .Send(HttpMethod.Get, "/commonrefferal?gameid=ebb&referrer=A", null, ("Accept-Language", languages))).Text);
    }

    [Theory]
    [InlineData("Origin", "http://elsewhere.example", HttpStatusCode.Forbidden)]
    [InlineData("Host", "elsewhere.example", HttpStatusCode.Forbidden)]
    [InlineData("Sec-Fetch-Site", "cross-site", HttpStatusCode.Forbidden)] // Requests for pictures in a web page have only this header.
    [InlineData("Sec-Fetch-Site", "none", HttpStatusCode.OK)] // The page was opened by the player or the game.
    public async Task Web_pages_from_elsewhere_cannot_use_the_server_on_the_players_machine(string header, string value, HttpStatusCode answer)
    {
        using var server = new TestServer();
        Assert.Equal(answer, (await server.NewClient().Send(HttpMethod.Get, "/json/", null, (header, value))).Status);
    }

    /// <summary>New databases run all steps of the schema, so only an old one shows that a released step was changed by mistake.</summary>
    [Fact]
    public async Task The_database_of_a_released_version_gets_the_tables_of_a_new_one_and_keeps_what_is_in_it()
    {
        using var server = new TestServer();
        string source = $"Data Source={Path.Combine(server.Folder, "harbour.db")};Pooling=False";
        string[] tables = [];
        await server.AddPlayer("Clio"); // The server opens its database in the background, and answers when the tables are complete.
        server.Restart(() =>
        {
            tables = Read("SELECT sql FROM sqlite_master WHERE sql IS NOT NULL ORDER BY name");
            foreach (string file in Directory.GetFiles(server.Folder, "harbour.db*"))
                File.Delete(file);
            Read(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "released-database.sql")));
        });
        await server.AddPlayer("Clio");
        Assert.Equal(tables, Read("SELECT sql FROM sqlite_master WHERE sql IS NOT NULL ORDER BY name"));
        Assert.Equal(["Bea 12 Bisk 7"], Read("""
            SELECT a.name || ' ' || a.stars || ' ' || b.name || ' ' || json_extract(fields, '$.value')
            FROM friends JOIN players a ON a.id = friends.a JOIN players b ON b.id = friends.b JOIN documents ON sender = b.id
            """));

        string[] Read(string statement)
        {
            using var database = new SqliteConnection(source);
            database.Open();
            using SqliteCommand command = database.CreateCommand();
            command.CommandText = statement;
            using SqliteDataReader rows = command.ExecuteReader();
            List<string> texts = [];
            while (rows.Read())
                texts.Add(rows.GetString(0));
            return [.. texts];
        }
    }

    [Fact]
    public async Task A_damaged_database_is_set_aside_and_the_server_begins_a_new_one()
    {
        using var server = new TestServer();
        await server.AddPlayer("Bea");
        List<string> told = [];
        Action<string> usual = Log.Write;
        Log.Write = told.Add;
        try
        {
            server.Restart(() => File.WriteAllBytes(Path.Combine(server.Folder, "harbour.db"), RandomNumberGenerator.GetBytes(9000)));
            Assert.Equal(8, (await server.AddPlayer("Bea")).Id.Length);
        }
        finally
        {
            Log.Write = usual;
        }

        Assert.Contains(told, line => line.Contains("set aside", StringComparison.Ordinal));
        Assert.True(File.Exists(Path.Combine(server.Folder, "harbour.db.damaged-1")));
    }

    [Fact]
    public async Task Players_are_still_known_if_the_database_became_read_only_in_a_backup()
    {
        using var server = new TestServer();
        TestClient bea = await server.AddPlayer("Bea");
        server.Restart(() => File.SetAttributes(Path.Combine(server.Folder, "harbour.db"), FileAttributes.ReadOnly));
        await server.AddPlayer("Rolf");
        Assert.Contains("|Bea|", await bea.Ask("getplayer", ("PlayerID", bea.Id)), StringComparison.Ordinal);
    }

    [Fact]
    public async Task Two_games_can_share_a_database_but_only_one_can_open_it_to_others()
    {
        using var server = new TestServer();
        await server.AddPlayer("Early");
        using var second = new HarbourServer(new ServerOptions { Data = server.Folder });
        using var client = new HttpClient();
        var late = new TestClient(client, () => second.Address, RandomNumberGenerator.GetHexString(64));
        Task<TestClient>[] some = [.. Enumerable.Range(0, 20).Select(i => server.AddPlayer($"Bea {i}"))];
        string id = await late.Ask("addplayer", ("PlayerUserName", "Rolf"));
        TestClient[] players = await Task.WhenAll(some);
        Assert.Contains("|Rolf|", await players[0].Ask("getplayer", ("PlayerID", id)), StringComparison.Ordinal);
        Assert.Contains("|Bea 19|", await late.Ask("getplayer", ("PlayerID", players[19].Id)), StringComparison.Ordinal);

        Assert.Equal((0, true), ((await second.Open()).Length, second.IsInUse));
        using Process alone = new StandaloneServer(server.Folder).Begin();
        await alone.WaitForExitAsync();
        Assert.Equal(1, alone.ExitCode);
        Assert.Contains(server.Folder,
            Assert.Single((await alone.StandardError.ReadToEndAsync()).Split('\n', StringSplitOptions.RemoveEmptyEntries)), StringComparison.Ordinal);

        server.Restart(() => second.Open().Wait()); // The first game has ended by then.
        Assert.False(second.IsInUse);
    }

    /// <summary>If such requests waited, too, live connections would be closed, because nobody would answer their pings either.</summary>
    [Fact]
    public async Task Requests_that_write_nothing_are_answered_while_many_others_wait_for_the_disk()
    {
        using var server = new TestServer();
        await server.AddPlayer("Bea");
        using var disk = new SqliteConnection($"Data Source={Path.Combine(server.Folder, "harbour.db")};Pooling=False");
        disk.Open();
        Task<TestClient>[] some;
        using (disk.BeginTransaction()) // Until this transaction ends, nothing else can be written.
        {
            some = [.. Enumerable.Range(0, 50).Select(i => server.AddPlayer($"Rolf {i}"))];
            Assert.Equal(HttpStatusCode.OK, (await server.NewClient().Send(HttpMethod.Get, HarbourGreeting.Page).WaitAsync(TimeSpan.FromSeconds(5))).Status);
            Assert.DoesNotContain(some, static player => player.IsCompleted);
        }

        await Task.WhenAll(some);
    }

    [Theory]
    [InlineData(310, 10)] // The system's limit for open files is reached first.
    [InlineData(4096, 40)] // The server's own limit for connections from one machine.
    public async Task Players_who_find_the_server_full_are_told_so_until_somebody_leaves(int files, int places)
    {
        string data = Directory.CreateTempSubdirectory("harbour").FullName;
        var alone = new StandaloneServer(data);
        using Process server = await alone.Start(files);
        try
        {
            using Engine.Web early = new(), late = new();
            Harbour inside = new(early), outside = new(late);
            Assert.Equal(JoinResult.Welcome, await inside.Join(alone.Authority));
            List<TcpClient> others = [];
            while (others.Count < places - 1)
                others.Add(await Enter(new Uri(inside.Address)));

            for (int i = 0; i < 60; i++) // More than can be rejected at the same time, so each rejected connection must have been closed.
                Assert.Equal(JoinResult.Full, await outside.Join(alone.Authority));
            // The page of an invitation still opens. It leads into the game, which then says that the server is full.
            Assert.True((await late.Get(inside.Address + "/?addfriends=MFRGG")).IsGood);
            Assert.True((await inside.Ask(inside.Address + HarbourGreeting.Page, null, default)).IsGood);
            others[0].Dispose();
            for (int i = 0; i < 100 && await outside.Join(alone.Authority) == JoinResult.Full; i++)
                await Task.Delay(20);
            Assert.Equal(HarbourState.Joined, outside.State);
            others.ForEach(static other => other.Dispose());
        }
        finally
        {
            server.Kill();
        }

        Directory.Delete(data, recursive: true);

        static async Task<TcpClient> Enter(Uri address)
        {
            var visitor = new TcpClient(address.Host, address.Port);
            await visitor.GetStream().WriteAsync("GET /hello HTTP/1.1\r\nHost: harbour\r\n\r\n"u8.ToArray());
            Assert.NotEqual(0, await visitor.GetStream().ReadAsync(new byte[1000]));
            return visitor;
        }
    }

    [Fact]
    public async Task What_the_server_has_confirmed_is_still_there_after_it_was_killed()
    {
        string data = Directory.CreateTempSubdirectory("harbour").FullName;
        using var client = new HttpClient();
        var alone = new StandaloneServer(data);
        List<TestClient> known = [];
        for (int run = 0; run < 3; run++)
        {
            using (Process server = await alone.Start())
            {
                foreach (TestClient player in known.TakeLast(60))
                    Assert.Equal(player.Id, await player.Ask("checkplayerdeviceid"));

                Task? kill = null;
                try
                {
                    while (true)
                    {
                        var player = new TestClient(client, () => "http://" + alone.Authority, RandomNumberGenerator.GetHexString(64));
                        player.Id = await player.Ask("addplayer", ("PlayerUserName", "Bea"));
                        if (player.Id != "429") // Too many requests from one machine are refused.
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
