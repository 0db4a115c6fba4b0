using Game.Services;
using Korb_Mirel;
using Platform;

namespace Game.Tests.Data;

/// <summary>The player and Bea, on another machine, send each other requests, challenges, presents and messages: documents that the server keeps.</summary>
public sealed class SharedDocumentTests : IDisposable
{
    private readonly ServerGame _game = new();
    private readonly OtherPlayer _visitor;

    public SharedDocumentTests() => _visitor = new OtherPlayer(_game);

    private string Bea => _visitor.Id;
    /// <summary>The documents as Bea can read and change them.</summary>
    private Documents BeasDocuments => _visitor.Documents;

    private DataManager Hub => _game.Hub;

    private string Self => Hub.Account.PlayerId;

    public void Dispose()
    {
        _visitor.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void A_friend_request_arrives_at_once_and_is_gone_when_it_was_accepted()
    {
        List<int> counts = [];
        string path = $"QuorFriendRequest/{Self}/Requests", id = Document.NewId();
        using IDisposable listening = HomeServer.Documents!.Listen(path, requests => counts.Add(requests.Count));
        _game.WaitFor(() => counts is [0]); // An empty list is reported, too.

        var request = new Dictionary<string, object?> { ["SenderPlayerID"] = Bea, ["RequestStatus"] = "Pending" };
        Assert.Equal(WriteResult.Done, Put(path, id, request));
        Assert.Equal(WriteResult.Done, Put(path, id, request)); // Sent again, as if the answer had been lost.
        Assert.Equal(WriteResult.Refused, Put(path, Document.NewId(), request)); // Bea has a request there already.
        _game.WaitFor(() => counts[^1] == 1);
        Assert.Equal($"{Self}|--|--|Pending", Ask("getfriendrequest", ("PlayerID", Bea)));

        Assert.True(_game.WaitFor(Hub.AddFriendInDB(Bea)));
        _game.WaitFor(() => counts[^1] == 0);
        Assert.Equal($"{Self}|--|--|Accepted", Ask("getfriendrequest", ("PlayerID", Bea)));
    }

    [Fact]
    public void A_lost_challenge_counts_as_one_win_for_its_sender()
    {
        BeFriends();
        string path = $"QuorPlayerChallenges/{Self}/Challenges", id = Document.NewId();
        Assert.Equal(WriteResult.Done, Put(path, id, new() { ["ChallengerID"] = Bea, ["ChallengerName"] = "Somebody else", ["LevelNo"] = 716, ["TargetTimer"] = 95.7f, ["TargetName"] = "Inn" }));
        Document found = _game.WaitFor(HomeServer.Documents!.Read(path))!.Single();
        Assert.Equal((id, "Bea", 716d), (found.Id, found.Fields["ChallengerName"], found.Fields["LevelNo"]));

        var challenge = new ChallengeFriends { ChallengeID = id, ChallengerID = Bea, LevelNo = 716 };
        Hub.UpdateChallengeStatus(challenge, "Defeat");
        _game.WaitFor(() => Ask("getchallengestatus", ("PlayerID", Bea)) == "1|---|---|0");
        Hub.UpdateChallengeStatus(challenge, "Quit"); // The player has tried again, which must not count as a second win.
        _game.WaitFor(() => Ask("getchallenges", ("PlayerID", Bea)).EndsWith("Quit", StringComparison.Ordinal));

        Assert.Equal("1", Ask("getplayerchallengeclaimcount", ("PlayerID", Bea)));
        for (int i = 0; i < 2; i++) // Sent twice, as if the first answer had been lost.
            Ask("updateplayerchallengeclaimcount", ("PlayerID", Bea), ("SetCount", "Reset"));
        Assert.Equal("0", Ask("getplayerchallengeclaimcount", ("PlayerID", Bea)));
    }

    [Fact]
    public void A_present_is_accepted_only_from_a_friend_in_their_own_name_and_with_a_possible_amount()
    {
        string gifts = $"QuorPlayers/{Self}/Sharing";
        Assert.Equal(WriteResult.Refused, Give(5, Bea)); // They aren't friends yet.
        BeFriends();
        Assert.Equal(WriteResult.Done, Give(5, Bea));
        foreach ((double value, string sender) in new[] { (-1000, Bea), (0.5, Bea), (2e9, Bea), (5, Self) })
            Assert.Equal((value, WriteResult.Refused), (value, Give(value, sender)));
        Assert.Null(_game.WaitFor(BeasDocuments.Read(gifts))); // Only the receiver can read presents.

        string id = _game.WaitFor(HomeServer.Documents!.Read(gifts))!.Single().Id;
        Assert.Equal(WriteResult.Refused, _game.WaitFor(BeasDocuments.Remove(gifts, id)));
        Assert.Equal(WriteResult.Done, _game.WaitFor(HomeServer.Documents.Remove(gifts, id)));
        Assert.Equal(WriteResult.Done, Put(gifts, id, Gift(5, Bea))); // Sent again after it was taken, it doesn't come back.
        Assert.Empty(_game.WaitFor(HomeServer.Documents.Read(gifts))!);

        WriteResult Give(double value, string sender) => Put(gifts, Document.NewId(), Gift(value, sender));
        static Dictionary<string, object?> Gift(double value, string sender) => new() { ["value"] = value, ["type"] = "Gold Coin", ["senderId"] = sender };
    }

    [Fact]
    public void Friends_read_each_others_messages_and_can_mark_them_as_seen_only_for_themselves()
    {
        BeFriends();
        string chat = string.CompareOrdinal(Self, Bea) < 0 ? $"QuorChat/{Self}_{Bea}/messages" : $"QuorChat/{Bea}_{Self}/messages";
        List<string> heard = [];
        using IDisposable listening = HomeServer.Documents!.Listen(chat, all => heard = [.. all.Select(message => $"{message.Fields["message"]}")], "timestamp");
        foreach (string words in (string[])["Are you there?", "The tide is.", new string('a', 1001)])
            Put(chat, Document.NewId(), new() { ["message"] = words, ["senderId"] = Bea, ["timestamp"] = ServerTime.Now });
        _game.WaitFor(() => heard is ["Are you there?", "The tide is."]);

        string id = _game.WaitFor(BeasDocuments.Read(chat))![0].Id;
        Assert.Equal(WriteResult.Done, _game.WaitFor(BeasDocuments.Change(chat, id, "seenBy", new Dictionary<string, object?> { [Bea] = true, [Self] = true })));
        var seen = (IReadOnlyDictionary<string, object?>)_game.WaitFor(BeasDocuments.Read(chat))![0].Fields["seenBy"]!;
        Assert.Equal(Bea, Assert.Single(seen.Keys));
        Assert.Equal(WriteResult.Refused, _game.WaitFor(BeasDocuments.Change(chat, id, "message", "Something else")));
    }

    [Fact]
    public void Notices_have_their_senders_real_name_and_no_words_of_the_senders_own()
    {
        Assert.Equal("", Ask("getplayertokenid", ("PlayerID", Self))); // The player's game doesn't listen for notices yet.
        _game.WaitFor(Hub.Harbour.Ask(DatabaseLink.URLAddPlayerTokenIDLink, [new("PlayerID", Self), new("TokenID", "here")], default));
        Notify("Donate", expected: 403); // They aren't friends yet.
        Notify("FriendRequest", expected: 200);
        BeFriends();
        Notify("Buy now!", expected: 403);

        List<Push> got = [];
        HomeServer.Pushes!.Received += got.Add;
        _game.WaitFor(() => got.Count == 1);
        Notify("FriendAdded", expected: 200);
        _game.WaitFor(() => got.Count == 2);
        Assert.Equal([new("FriendRequest", "Bea", true, Bea), new("FriendAdded", "Bea", false, Bea)], got);

        void Notify(string type, int expected)
        {
            string handle = Ask("getplayertokenid", ("PlayerID", Self));
            Assert.Equal(expected, Send(handle));
            Assert.Equal(403, Send(expected == 200 ? handle : "")); // A handle works once.

            int Send(string token) => _game.WaitFor(_visitor.Harbour.Ask(_visitor.Harbour.Address + "/vespary/fcmnot.php", [new("TokenID", token), new("Type", type), new("Body", "Buy now!")], default)).Status;
        }
    }

    private void BeFriends() => _visitor.BeFriends();

    private WriteResult Put(string path, string id, Dictionary<string, object?> fields) => _visitor.Put(path, fields, id);

    private string Ask(string page, params (string Name, string Value)[] form) => _visitor.Ask(page, form);
}
