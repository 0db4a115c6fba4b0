using System.Net;
using Platform;

namespace Server.Tests;

/// <summary>Bea writes to Rolf, who has two computers.</summary>
public sealed class MessageTests : IAsyncLifetime
{
    private const int MostMessages = 500;

    private readonly TestHarbour _harbour = new();
    private Caller _bea = null!, _desk = null!, _laptop = null!;
    private string _chat = "";

    public async ValueTask InitializeAsync()
    {
        (_bea, _desk, _laptop) = (await _harbour.Player("Bea"), await _harbour.Player("Rolf"), _harbour.Stranger());
        await _bea.BeFriends(_desk);
        Assert.Equal(_desk.Id, (await _laptop.Send(HttpMethod.Post, "/account/enter", new FormUrlEncodedContent(Caller.Fields(
            ("code", (await _desk.Send(HttpMethod.Post, "/account/code")).Text))))).Text);
        _chat = $"/documents/QuorChat/{(string.CompareOrdinal(_bea.Id, _desk.Id) < 0 ? $"{_bea.Id}_{_desk.Id}" : $"{_desk.Id}_{_bea.Id}")}/messages";
    }

    public ValueTask DisposeAsync()
    {
        _harbour.Dispose();
        return ValueTask.CompletedTask;
    }

    [Fact]
    public async Task What_was_read_on_one_computer_waits_for_the_other()
    {
        string message = await Write();
        await Read(message, _desk);
        Assert.Equal("[]", await List(_desk));
        Assert.Contains($"\"seenBy\":{{\"{_desk.Id}\":true}}", await List(_laptop));
        await _bea.Send(HttpMethod.Delete, message);
        Assert.Equal("[]", await List(_bea));
        await _laptop.Send(HttpMethod.Delete, message);
        Assert.Equal("[]", await List(_laptop));
        Assert.Equal(HttpStatusCode.OK, (await _bea.Send(HttpMethod.Put, message, Words())).Status); // Sent again, too late.
        Assert.Equal("[]", await List(_laptop));
    }

    [Fact]
    public async Task A_computer_that_never_comes_back_takes_nobodys_room()
    {
        await Read(await Write(), _desk);
        for (int i = 0; i < MostMessages; i++)
            await Write();
        Assert.Equal(HttpStatusCode.Conflict, (await _bea.Send(HttpMethod.Put, $"{_chat}/{Document.NewId()}", Words())).Status); // None of these was read.
    }

    private async Task<string> Write()
    {
        string message = $"{_chat}/{Document.NewId()}";
        Assert.Equal(HttpStatusCode.OK, (await _bea.Send(HttpMethod.Put, message, Words())).Status);
        return message;
    }

    private static async Task Read(string message, Caller by)
    {
        await by.Send(HttpMethod.Patch, message, new StringContent($$"""{"seenBy":{"{{by.Id}}":true} }"""));
        await by.Send(HttpMethod.Delete, message);
    }

    private async Task<string> List(Caller by) => (await by.Send(HttpMethod.Get, _chat)).Text;

    private StringContent Words() => new($$"""{"senderId":"{{_bea.Id}}","message":"Are you there?"}""");
}
