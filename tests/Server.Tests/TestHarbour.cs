using System.Net;
using System.Security.Cryptography;
using Platform;

namespace Server.Tests;

/// <summary>A real server with a folder of its own.</summary>
public sealed class TestHarbour : IDisposable
{
    private readonly HttpClient _client = new();
    private HarbourServer _server;

    public TestHarbour() => _server = new HarbourServer(new ServerOptions { Data = Folder });

    public string Folder { get; } = Directory.CreateTempSubdirectory("harbour").FullName;

    public string Address => _server.Address;

    public Caller Stranger() => new(_client, () => _server.Address, RandomNumberGenerator.GetHexString(64));

    /// <summary>Somebody with an account.</summary>
    public async Task<Caller> Player(string name, int stars = 0, string country = "Neap")
    {
        Caller player = Stranger();
        player.Id = await player.Ask("addplayer", ("PlayerUserName", name));
        await player.Ask("updateplayer", ("PlayerUserName", name), ("PlayerStarCount", $"{stars}"));
        await player.Ask("updateplayerlocation", ("PlayerCountry", country), ("PlayerCountryVisibility", "1"));
        return player;
    }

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

/// <summary>Somebody's game, as the server sees it.</summary>
public sealed class Caller(HttpClient client, Func<string> server, string? key)
{
    public string Id { get; set; } = "";

    /// <summary>Posts a form to a page of players. Their own id goes along.</summary>
    public async Task<string> Ask(string page, params (string Name, string Value)[] form)
    {
        (HttpStatusCode status, string text) = await Send(HttpMethod.Post, $"/vespary/new/{page}.php", new FormUrlEncodedContent(
            form.Any(field => field.Name == "PlayerID") ? Fields(form) : Fields([("PlayerID", Id), .. form])));
        return status == HttpStatusCode.OK ? text : $"{(int)status}";
    }

    public async Task<(HttpStatusCode Status, string Text)> Send(HttpMethod method, string path, HttpContent? content = null, params (string Name, string Value)[] headers)
    {
        using var request = new HttpRequestMessage(method, server() + path) { Content = content };
        request.Headers.ExpectContinue = method == HttpMethod.Put; // A refusal then comes before the bytes; else it could cut them off.
        if (key != null)
            request.Headers.Add(HarbourGreeting.KeyHeader, key);
        foreach ((string name, string value) in headers)
            request.Headers.Add(name, value);
        using HttpResponseMessage reply = await client.SendAsync(request);
        return (reply.StatusCode, await reply.Content.ReadAsStringAsync());
    }

    public Task<string> BeFriends(Caller other) => Ask("addfriend", ("FriendPlayerID", other.Id), ("Invitation", other.Invitation));

    private string Invitation => HarbourGreeting.InvitationOf(HarbourGreeting.HashOf(key!));

    public Caller WithoutKey() => new(client, server, null) { Id = Id };

    public static IEnumerable<KeyValuePair<string, string>> Fields(params (string Name, string Value)[] form) =>
        form.Select(field => KeyValuePair.Create(field.Name, field.Value));
}
