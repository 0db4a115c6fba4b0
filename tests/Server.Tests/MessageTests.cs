using System.Net;
using Platform;

namespace Server.Tests;

/// <summary>Messages from Bea to Rolf, who plays on two computers.</summary>
public sealed class MessageTests : IAsyncLifetime
{
    private const int MostMessages = 500;

    private readonly TestServer _server = new();
    private TestClient _bea = null!, _desk = null!, _laptop = null!;
    private string _chat = "";

    public async ValueTask InitializeAsync()
    {
        (_bea, _desk, _laptop) = (await _server.AddPlayer("Bea"), await _server.AddPlayer("Rolf"), _server.NewClient());
        await _bea.BeFriends(_desk);
        Assert.Equal(_desk.Id, (await _laptop.Send(HttpMethod.Post, "/account/enter", new FormUrlEncodedContent(TestClient.Fields(
            ("code", (await _desk.Send(HttpMethod.Post, "/account/code")).Text))))).Text);
        _chat = $"/documents/QuorChat/{(string.CompareOrdinal(_bea.Id, _desk.Id) < 0 ? $"{_bea.Id}_{_desk.Id}" : $"{_desk.Id}_{_bea.Id}")}/messages";
    }

    public ValueTask DisposeAsync()
    {
        _server.Dispose();
        return ValueTask.CompletedTask;
    }

    [Fact]
    public async Task A_message_that_was_read_on_one_computer_is_kept_for_the_other()
    {
        string message = await Write();
        await Read(message, _desk);
        Assert.Equal("[]", await List(_desk));
        Assert.Contains($"\"seenBy\":{{\"{_desk.Id}\":true}}", await List(_laptop));
        await _bea.Send(HttpMethod.Delete, message);
        Assert.Equal("[]", await List(_bea));
        await _laptop.Send(HttpMethod.Delete, message);
        Assert.Equal("[]", await List(_laptop));
        // Sent again after all have deleted it, it doesn't come back.
        Assert.Equal(HttpStatusCode.OK, (await _bea.Send(HttpMethod.Put, message, Words())).Status);
        Assert.Equal("[]", await List(_laptop));
    }

    [Fact]
    public async Task Messages_that_only_wait_for_an_unused_computer_do_not_count_against_the_limit()
    {
        await Read(await Write(), _desk);
        for (int i = 0; i < MostMessages; i++)
            await Write();
        // All of these are unread, so the limit is reached.
        Assert.Equal(HttpStatusCode.Conflict, (await _bea.Send(HttpMethod.Put, $"{_chat}/{Document.NewId()}", Words())).Status);
    }

    private async Task<string> Write()
    {
        string message = $"{_chat}/{Document.NewId()}";
        Assert.Equal(HttpStatusCode.OK, (await _bea.Send(HttpMethod.Put, message, Words())).Status);
        return message;
    }

    private static async Task Read(string message, TestClient by)
    {
        await by.Send(HttpMethod.Patch, message, new StringContent($$"""{"seenBy":{"{{by.Id}}":true} }"""));
        await by.Send(HttpMethod.Delete, message);
    }

    private async Task<string> List(TestClient by) => (await by.Send(HttpMethod.Get, _chat)).Text;

    private StringContent Words() => new($$"""{"senderId":"{{_bea.Id}}","message":"Are you there?"}""");
}
