using Platform;

namespace Server.Tests;

/// <summary>What a game uses to talk with a server, after it has joined one and its player Bea has signed in.</summary>
public sealed class SignedInGame : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("bea").FullName;
    private readonly Engine.Web _web = new();

    private SignedInGame() => Harbour = new Harbour(_web, identity: Identity.LoadOrCreate(_folder, ""));

    public Harbour Harbour { get; }
    public string PlayerId { get; private set; } = "";

    public static async Task<SignedInGame> Join(string address)
    {
        var game = new SignedInGame();
        Assert.Equal(JoinResult.Welcome, await game.Harbour.Join(address));
        var account = new HarbourAccount(game.Harbour, () => "Bea");
        await account.SignInManually();
        game.PlayerId = account.PlayerId;
        return game;
    }

    public void Dispose()
    {
        _web.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
