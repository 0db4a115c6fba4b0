// The player's account, and the connection to the server on which players meet.
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private int _newPlayerNumber; // In the name of a player who hasn't chosen one; 0 until it is needed.
    private Harbour? _offlineHarbour; // Returned by Harbour until the game's own server has started, and in a game without one.

    /// <summary>Raised when the player has pressed a button to sign in, and that has worked. At present, nothing listens to it.</summary>
    public Action? SignInCompleted;

    /// <summary>
    /// The player's account on the server on which players meet. In a game without a server, the account exists only on this computer.
    /// </summary>
    public IPlayerAccount Account
    {
        get => field ?? (HomeServer.Harbour is { } harbour ? field = new HarbourAccount(harbour, () => NameOfNewAccount = NewPlayerName()) : new LocalAccount(App.Preferences));
        set;
    }

    /// <summary>The connection to the server on which players meet: the one that runs in this game, or that of a friend whom the player has joined.</summary>
    public IHarbour Harbour
    {
        get => field ?? HomeServer.Harbour ?? (_offlineHarbour ??= new Harbour(App.Web));
        set;
    }

    /// <summary>
    /// Called at each start. Signs the player in without a dialog, then sends payments, challenge results and achievements that the server doesn't know yet.
    /// The first time, it also merges the progress with the copy in the account. If the sign-in fails, nothing changes.
    /// </summary>
    public async void SignInSilently()
    {
        await HomeServer.Ready;
        if (!this.Exists() || await Account.Authenticate() != SignInStatus.Success)
            return;
        if (!gameData.firstTimeLogin)
            SaveToAccount(); // The first time, this loads what an earlier installation has saved there, before the menu shows the progress.
        await LoadToken();
        await Transfers.SendPending();
        AchievementManager.Instance.Alive()?.Report();
    }

    /// <summary>
    /// Forgets what belongs to the player's account on one server: the player's id, friends, chats and the active challenge. Name and picture stay. Called when
    /// the player joins or leaves a friend's server, and when the account was deleted.
    /// </summary>
    public void ForgetHarbour()
    {
        userData.PlayerID = "";
        userData.IsPlayerAddedToDB = userData.IsPlayerUserCreated = userData.IsPlayerDeviceRegistered = false;
        SaveUserData();
        UtilityData.Token = "";
        QuorUserProfileData.Clear();
        MinigameLeaderboard.Instance.Alive()?.Forget();
        CurrentActiveChallenge.Clear();
        ChatManager.Instance.Alive()?.Forget();
        Transfers.ForgetWins();
    }

    /// <summary>Signs the player in because they have pressed a button for it. Creates an account if there is none.</summary>
    /// <param name="callback">Gets whether the player is signed in now.</param>
    public async void ServerCodeCallBack(Action<bool> callback)
    {
        bool isIn = await Account.SignInManually() == SignInStatus.Success && await LoadToken();
        if (isIn)
            SignInCompleted?.Invoke();
        callback(isIn);
    }

    /// <summary>Sends the player's records to their account on the server, in the background. Does nothing if the player isn't signed in.</summary>
    private static void SaveToAccount() => GooglePlaySaveManager.SaveGame();

    private async Task<bool> LoadToken()
    {
        if (await Account.RequestAccessCode() is not { Length: > 0 } code)
            return false;
        UtilityData.Token = code;
        return true;
    }

    /// <summary>
    /// The player's name for other players, as <see cref="UserData.NameForOthers"/> returns it, or else that of the account; empty if there is neither. A new
    /// name reaches the account only at the next sign-in.
    /// </summary>
    internal string PlayerName => userData.NameForOthers() is { Length: > 0 } name ? name : Account.Name;

    /// <summary>
    /// The name under which an account was created since the game has started; empty if none was. It may be made up by <see cref="NewPlayerName"/>.
    /// </summary>
    internal string NameOfNewAccount { get; private set; } = "";

    /// <summary>
    /// Returns the name for a new account: the one that the player has chosen, or else "Player" with a random number, in the present language. The number stays
    /// the same until the game ends, so that an account and the player's own pages show the same name.
    /// </summary>
    internal string NewPlayerName()
    {
        if (userData.PlayerUserName is { Length: > 0 } name)
            return name;
        if (_newPlayerNumber == 0)
            _newPlayerNumber = App.Random.Next(100_000, 999_999);
        return LocalizationManager.Localize("Player_New", _newPlayerNumber);
    }

    /// <summary>Whether a name looks like one from <see cref="NewPlayerName"/>, in any language: it ends with a number of six digits.</summary>
    internal static bool IsMadeUpName(string name) => name.Length > 6 && name[^6..].All(char.IsAsciiDigit);
}
