// The player's account, and the connection to the harbour: the server that players share.
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private Harbour? _offlineHarbour; // Used until the server has an address, and in a game without a server.

    /// <summary>Invoked when the player has signed in because they asked for it. Pages that offer the sign-in close.</summary>
    public Action? SignInCompleted;

    /// <summary>The player's account at the harbour. In a game without a server, it exists only on this machine.</summary>
    public IPlayerAccount Account
    {
        get => field ?? (HomeServer.Harbour is { } harbour ? field = new HarbourAccount(harbour, () => NameOfNewAccount = NewPlayerName()) : new LocalAccount(App.Preferences));
        set;
    }

    /// <summary>The server that players share: the player's own, or that of a friend.</summary>
    public IHarbour Harbour
    {
        get => field ?? HomeServer.Harbour ?? (_offlineHarbour ??= new Harbour(App.Web));
        set;
    }

    /// <summary>
    /// Signs the player in without a dialog, and then exchanges progress, payments and achievements with the account. A failure changes nothing.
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
    /// Clears all that belongs to the player's account at one harbour: id, friends, chats, challenge. Name and
    /// picture stay. Called when the player joins another harbour, and when the account was deleted.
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

    /// <summary>Signs the player in because they have asked for it. If they have no account yet, one is made.</summary>
    /// <param name="callback">Gets whether that has worked.</param>
    public async void ServerCodeCallBack(Action<bool> callback)
    {
        bool isIn = await Account.SignInManually() == SignInStatus.Success && await LoadToken();
        if (isIn)
            SignInCompleted?.Invoke();
        callback(isIn);
    }

    partial void SaveToAccount() => GooglePlaySaveManager.SaveGame();

    private async Task<bool> LoadToken()
    {
        if (await Account.RequestAccessCode() is not { Length: > 0 } code)
            return false;
        UtilityData.Token = code;
        return true;
    }

    /// <summary>The name that the player has chosen; without one, that of the account, which takes over a new name only at the next sign-in.</summary>
    internal string PlayerName => userData.PlayerUserName is { Length: > 0 } name ? name : Account.Name;

    /// <summary>The name under which an account was created in this run; empty if none was. It may be a made-up one, in the system's language.</summary>
    internal string NameOfNewAccount { get; private set; } = "";

    /// <summary>Finds the name for a new account.</summary>
    /// <returns>The name that the player has chosen. If there is none, "Player" with a number, a new one at each call.</returns>
    internal string NewPlayerName() =>
        userData.PlayerUserName is { Length: > 0 } name ? name : LocalizationManager.Localize("Player_New", App.Random.Next(100_000, 999_999));
}
