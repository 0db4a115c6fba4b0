using System.Net;
using System.Text;
using Platform;

namespace Server.Tests;

/// <summary>Documents with unusual content. Anybody who knows a player's number can send them such.</summary>
public sealed class UntrustedDocumentTests : IDisposable
{
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Theory]
    [InlineData("""{"a":{"b":1,"b":2}}""")]
    [InlineData("""{"$time":{"$time":"9999-12-31T23:59:59Z"}}""")]
    [InlineData("\"\\ud800\"")] // Half of a surrogate pair.
    [InlineData("1e999")]
    [InlineData("[[1]]")]
    public async Task A_document_with_odd_values_does_not_hide_others_in_the_list(string odd)
    {
        using SignedInGame game = await SignedInGame.Join(_server.Address);
        TestClient stranger = await _server.AddPlayer("Nobody"), rolf = await _server.AddPlayer("Rolf");
        string requests = $"QuorFriendRequest/{game.PlayerId}/Requests";
        await Ask(stranger, $",\"timestamp\":{odd},\"more\":{odd}");
        await Ask(rolf, "");

        var documents = new Platform.Documents(game.Harbour, new LiveConnection(game.Harbour));
        TaskCompletionSource<IReadOnlyList<Document>> heard = new();
        using IDisposable listening = documents.Listen(requests, found => heard.TrySetResult(found), "timestamp");
        Assert.Contains(await heard.Task.WaitAsync(TimeSpan.FromSeconds(10)), IsFromRolf);
        Assert.Contains((await documents.Read(requests, "timestamp"))!, IsFromRolf);

        bool IsFromRolf(Document document) => document.Fields["SenderPlayerID"] as string == rolf.Id;

        async Task Ask(TestClient by, string more) => await by.Send(
            HttpMethod.Put, $"/documents/{requests}/{Document.NewId()}", new ByteArrayContent(Encoding.UTF8.GetBytes($$"""{ "SenderPlayerID": "{{by.Id}}"{{more}} }""")));
    }

    [Fact]
    public async Task Friends_cannot_be_asked_for_their_friendship_again()
    {
        TestClient bea = await _server.AddPlayer("Bea"), rolf = await _server.AddPlayer("Rolf");
        await bea.BeFriends(rolf);
        using var request = new StringContent($$"""{"SenderPlayerID":"{{bea.Id}}"}""");
        Assert.Equal(HttpStatusCode.Conflict,
            (await bea.Send(HttpMethod.Put, $"/documents/QuorFriendRequest/{rolf.Id}/Requests/{Document.NewId()}", request)).Status);
    }

    [Fact]
    public async Task The_time_of_a_message_is_set_by_the_server()
    {
        TestClient bea = await _server.AddPlayer("Bea"), rolf = await _server.AddPlayer("Rolf");
        await bea.BeFriends(rolf);
        string chat = $"/documents/QuorChat/{(string.CompareOrdinal(bea.Id, rolf.Id) < 0 ? $"{bea.Id}_{rolf.Id}" : $"{rolf.Id}_{bea.Id}")}/messages";
        using var words = new StringContent($$"""{"senderId":"{{bea.Id}}","message":"Old news","timestamp":{"$time":"0001-01-01T00:00:00Z"} }""");
        Assert.Equal(HttpStatusCode.OK, (await bea.Send(HttpMethod.Put, $"{chat}/{Document.NewId()}", words)).Status);
        Assert.Contains($"\"$time\":\"{DateTime.UtcNow.Year}", (await rolf.Send(HttpMethod.Get, chat)).Text);
    }
}
