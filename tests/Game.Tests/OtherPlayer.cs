using Engine;
using Korb_Mirel;
using Platform;

namespace Game.Tests;

/// <summary>Another player on another machine, who is signed in to the same server as the game. Only their records and pages are missing.</summary>
internal sealed class OtherPlayer : IDisposable
{
    private readonly TestGame _game;
    private readonly Web _web = new();

    /// <param name="harbour">The address of another server, or null for the game's own.</param>
    public OtherPlayer(TestGame game, string name = "Bea", string? harbour = null)
    {
        _game = game;
        Harbour = new Harbour(_web, identity: Identity.LoadOrCreate(Path.Combine(game.Folder, name), ""));
        game.WaitFor(Harbour.Join(harbour ?? game.Hub.Harbour.OwnServer));
        var account = new HarbourAccount(Harbour, () => name);
        game.WaitFor(account.SignInManually());
        Id = account.PlayerId;
        Documents = new Documents(Harbour, new LiveConnection(Harbour));
        Ask("updateplayerlocation", ("PlayerCountry", "Neap"), ("PlayerCountryVisibility", "1"));
    }

    public string Id { get; }
    public Harbour Harbour { get; }

    /// <summary>The server's documents, as this player can read and change them.</summary>
    public Documents Documents { get; }

    /// <summary>Asks a page of the server as this player, unless the form has another <c>PlayerID</c>. Returns the text of the answer.</summary>
    public string Ask(string page, params (string Name, string Value)[] form)
    {
        if (!form.Any(field => field.Name == "PlayerID"))
            form = [("PlayerID", Id), .. form];
        return _game.WaitFor(Harbour.Ask($"{Harbour.Address}/vespary/new/{page}.php", form.Select(field => KeyValuePair.Create(field.Name, field.Value)), default)).Text;
    }

    /// <summary>Writes a document as this player.</summary>
    public WriteResult Put(string path, Dictionary<string, object?> fields, string? id = null) => _game.WaitFor(Documents.Put(path, id ?? Document.NewId(), fields));

    /// <summary>Sends the game's player a friend request.</summary>
    public void AskToBeFriends() => Assert.Equal(
        WriteResult.Done, Put($"QuorFriendRequest/{_game.Hub.Account.PlayerId}/Requests", new() { ["SenderPlayerID"] = Id, ["RequestStatus"] = "Pending" }));

    /// <summary>Makes both players friends at once, by an invitation.</summary>
    public void BeFriends() => Assert.Equal("Added Friend", Ask("addfriend", ("FriendPlayerID", _game.Hub.Account.PlayerId), ("Invitation", _game.Hub.Harbour.Invitation)));

    /// <summary>Returns a link that leads others to this player's server, and makes them friends there.</summary>
    /// <param name="address">Another address of the same server; null for the one by which this player has joined.</param>
    public string Invite(string? address = null) =>
        $"{address ?? Harbour.Address}/?addfriends={ShareToken.Write(new AddFriendsShareData { playerId = Id, invitation = Harbour.Invitation })}";

    /// <summary>Sends the game's player a notice, as another game does.</summary>
    public void Notify(NotificationRequestType type)
    {
        string handle = Ask("getplayertokenid", ("PlayerID", _game.Hub.Account.PlayerId));
        _game.WaitFor(Harbour.Ask(Harbour.Address + "/vespary/fcmnot.php", [new("TokenID", handle), new("Body", ""), new("Type", $"{type}")], default));
    }

    /// <summary>Posts this player's time on the first level, in seconds, to the list of its best times.</summary>
    public void PostTime(int seconds) => _game.WaitFor(Harbour.Ask(Harbour.Address + "/boards/Quor37_Level_1", [new("Score", $"{seconds}000")], default));

    public void Dispose() => _web.Dispose();
}
