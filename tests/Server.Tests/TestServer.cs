using System.Net;
using System.Security.Cryptography;
using Platform;

namespace Server.Tests;

/// <summary>A real server with a temporary folder, and clients that ask it.</summary>
public sealed class TestServer : IDisposable
{
    private readonly HttpClient _client = new();
    private HarbourServer _server;

    public TestServer() => _server = new HarbourServer(new ServerOptions { Data = Folder });

    public string Folder { get; } = Directory.CreateTempSubdirectory("harbour").FullName;

    public string Address => _server.Address;

    /// <summary>A client with a new key, which has no account yet.</summary>
    public TestClient NewClient() => new(_client, () => _server.Address, RandomNumberGenerator.GetHexString(64));

    /// <summary>A client with an account.</summary>
    public async Task<TestClient> AddPlayer(string name, int stars = 0, string country = "Neap")
    {
        TestClient player = NewClient();
        player.Id = await player.Ask("addplayer", ("PlayerUserName", name));
        await player.Ask("updateplayer", ("PlayerUserName", name), ("PlayerStarCount", $"{stars}"));
        await player.Ask("updateplayerlocation", ("PlayerCountry", country), ("PlayerCountryVisibility", "1"));
        return player;
    }

    /// <summary>Restarts the server with the same folder.</summary>
    /// <param name="meanwhile">What happens while it isn't running.</param>
    public void Restart(Action? meanwhile = null)
    {
        _server.Dispose();
        meanwhile?.Invoke();
        _server = new HarbourServer(new ServerOptions { Data = Folder });
    }

    public void Dispose()
    {
        _server.Dispose();
        _client.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}

/// <summary>Sends requests to the server as a player's game does.</summary>
public sealed class TestClient(HttpClient client, Func<string> server, string? key)
{
    /// <summary>The player's number on the server; empty without an account.</summary>
    public string Id { get; set; } = "";

    /// <summary>
    /// Posts a form to one of the server's pages for players, with the player's own id unless the form has another. Returns the answer's text, or its status if
    /// that isn't 200.
    /// </summary>
    public async Task<string> Ask(string page, params (string Name, string Value)[] form)
    {
        (HttpStatusCode status, string text) = await Send(HttpMethod.Post, $"/vespary/new/{page}.php", new FormUrlEncodedContent(
            form.Any(field => field.Name == "PlayerID") ? Fields(form) : Fields([("PlayerID", Id), .. form])));
        return status == HttpStatusCode.OK ? text : $"{(int)status}";
    }

    public async Task<(HttpStatusCode Status, string Text)> Send(HttpMethod method,
        string path, HttpContent? content = null, params (string Name, string Value)[] headers)
    {
        using var request = new HttpRequestMessage(method, server() + path) { Content = content };
        request.Headers.ExpectContinue = method == HttpMethod.Put; // The server can then refuse before the content is sent. Otherwise its answer could be lost.
        if (key != null)
            request.Headers.Add(HarbourGreeting.KeyHeader, key);
        foreach ((string name, string value) in headers)
            request.Headers.Add(name, value);
        using HttpResponseMessage reply = await client.SendAsync(request);
        return (reply.StatusCode, await reply.Content.ReadAsStringAsync());
    }

    /// <summary>Makes both players friends by an invitation.</summary>
    public Task<string> BeFriends(TestClient other) => Ask("addfriend", ("FriendPlayerID", other.Id), ("Invitation", other.Invitation));

    private string Invitation => HarbourGreeting.InvitationOf(HarbourGreeting.HashOf(key!));

    /// <summary>The same player, but without the key that proves who they are.</summary>
    public TestClient WithoutKey() => new(client, server, null) { Id = Id };

    public static IEnumerable<KeyValuePair<string, string>> Fields(params (string Name, string Value)[] form) =>
        form.Select(field => KeyValuePair.Create(field.Name, field.Value));
}
