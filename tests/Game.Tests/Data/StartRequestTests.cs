using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Data;

/// <summary>What the game asks a web server as it starts. A small server answers here, and notes which pages were asked for.</summary>
public sealed class StartRequestTests : IDisposable
{
    private readonly HttpListener _server = new();
    private readonly ConcurrentQueue<string> _requestedPages = [];
    private readonly string _address;

    public StartRequestTests()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            _address = $"http://localhost:{((IPEndPoint)free.LocalEndpoint).Port}";
        }

        _server.Prefixes.Add(_address + "/");
        _server.Start();
        _ = Task.Run(Serve);
    }

    public void Dispose() => _server.Close();

    [Fact]
    public void The_start_asks_for_the_time_and_reports_the_installation_once_and_only_if_the_player_allows_it()
    {
        using var game = new HubGame(_address);
        game.WaitFor(() => game.Hub.GotServerTime && game.Hub.userData.PlayerCountry != "");
        Assert.Equal((new DateTime(2026, 5, 4, 9, 30, 0), "Ruritania"), (game.Hub.appOpenDateTime, game.Hub.userData.PlayerCountry));
        foreach ((bool isAnswered, bool isAllowed) in new[] { (false, true), (true, false), (true, true) })
        {
            Assert.DoesNotContain(_requestedPages, page => page.Contains("track_") || page.Contains("progress"));
            (game.Hub.gameData.PrivacyPolicyAccepted, game.Hub.gameData.MayCount) = (isAnswered, isAllowed);
            game.Hub.ReportStart();
            game.Hub.LogLevelActivity("", "", 1, "started");
            bool isOver = false;
            game.Hub.CheckInternetSpeedGood(_ => isOver = true); // This request is the last, so when it is answered, all others have arrived.
            game.WaitFor(() => isOver);
        }

        game.WaitFor(() => game.Hub.gameData.FirstCallForAnalytics && _requestedPages.Contains("track_install.php") && _requestedPages.Contains("track_level.php"));
        game.Restart();
        game.WaitFor(() => _requestedPages.Count(page => page == "track_login.php") == 2);
        Assert.Single(_requestedPages, "track_install.php");
        Assert.Single(_requestedPages, "allGames_update_progress.php");
    }

    [Fact]
    public void A_server_that_cannot_be_reached_is_logged_once()
    {
        _server.Close();
        using var game = new HubGame(_address);
        List<string> log = [];
        Action<string> usual = Log.Write;
        Log.Write = log.Add;
        try
        {
            int answers = 0;
            game.Hub.CheckInternetSpeedGood(isGood => answers += isGood ? 9 : 1);
            game.Hub.GetServerDateTime(DataManager.ServerTimeAddress, now => answers += now == default ? 1 : 9);
            game.WaitFor(() => answers == 2 && UtilityData.bADBlockDetected == 1);
        }
        finally
        {
            Log.Write = usual;
        }

        string server = new Uri(_address).Authority;
        Assert.Equal($"{server} can't be reached; the game goes on without it.", Assert.Single(log, line => line.Contains(server, StringComparison.Ordinal)));
    }

    private async Task Serve()
    {
        while (_server.IsListening)
        {
            HttpListenerContext request = await _server.GetContextAsync();
            string page = request.Request.Url!.Segments[^1];
            _requestedPages.Enqueue(page);
            string text = page switch
            {
                "Timer.php" => "Current date and local time on this server is 04-05-2026 09:30:00",
                "json/" => """{"country":"Ruritania"}""",
                _ => "counted",
            };
            request.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: false);
        }
    }
}
