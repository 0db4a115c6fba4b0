using Engine;
using Korb_Mirel;
using Platform;

namespace Game.Tests;

/// <summary>Another player at the game's harbour, from a machine of their own. All real, but for a screen.</summary>
internal sealed class OtherPlayer : IDisposable
{
    private readonly TestGame _game;
    private readonly Web _web = new();

    /// <param name="harbour">Another one than the game's own.</param>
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
    public Documents Documents { get; }

    /// <summary>Asks in their own name, unless the form has another PlayerID.</summary>
    public string Ask(string page, params (string Name, string Value)[] form)
    {
        if (!form.Any(field => field.Name == "PlayerID"))
            form = [("PlayerID", Id), .. form];
        return _game.WaitFor(Harbour.Ask($"{Harbour.Address}/vespary/new/{page}.php", form.Select(field => KeyValuePair.Create(field.Name, field.Value)), default)).Text;
    }

    public WriteResult Put(string path, Dictionary<string, object?> fields, string? id = null) => _game.WaitFor(Documents.Put(path, id ?? Document.NewId(), fields));

    public void AskToBeFriends() => Assert.Equal(
        WriteResult.Done, Put($"QuorFriendRequest/{_game.Hub.Account.PlayerId}/Requests", new() { ["SenderPlayerID"] = Id, ["RequestStatus"] = "Pending" }));

    public void BeFriends() => Assert.Equal("Added Friend", Ask("addfriend", ("FriendPlayerID", _game.Hub.Account.PlayerId), ("Invitation", _game.Hub.Harbour.Invitation)));

    /// <summary>A notice, as the game sends it.</summary>
    public void Notify(NotificationRequestType type)
    {
        string handle = Ask("getplayertokenid", ("PlayerID", _game.Hub.Account.PlayerId));
        _game.WaitFor(Harbour.Ask(Harbour.Address + "/vespary/fcmnot.php", [new("TokenID", handle), new("Body", ""), new("Type", $"{type}")], default));
    }

    public void Dispose() => _web.Dispose();
}
