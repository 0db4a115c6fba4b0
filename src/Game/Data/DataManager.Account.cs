using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Who is playing, and the way to the servers.</summary>
public sealed partial class DataManager
{
    private Harbour? _noHarbour; // Until the server has an address, and in a game without one.

    /// <summary>Somebody has signed in. Pages that asked for it close.</summary>
    public Action? SignInCompleted;

    public IPlayerAccount Account
    {
        get => field ?? (HomeServer.Harbour is { } harbour ? field = new HarbourAccount(harbour, () => NameOfNewAccount = NewPlayerName()) : new LocalAccount(App.Preferences));
        set;
    }

    public IHarbour Harbour
    {
        get => field ?? HomeServer.Harbour ?? (_noHarbour ??= new Harbour(App.Web));
        set;
    }

    /// <summary>Nobody is asked and nobody waits. Who can't be signed in plays on all the same.</summary>
    public async void SignInSilently()
    {
        await HomeServer.Known;
        if (!this.Exists() || await Account.Authenticate() != SignInStatus.Success)
            return;
        if (!gameData.firstTimeLogin)
            SaveToAccount(); // What an earlier installation has left there is back before the menu shows.
        await TakeCode();
        await Owed.Settle();
        AchievementManager.Instance.Alive()?.Report();
    }

    /// <summary>Elsewhere the player is somebody else, with other friends. Name and face stay.</summary>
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
        Owed.ForgetWins();
    }

    /// <param name="callback">Hears whether it worked.</param>
    public async void ServerCodeCallBack(Action<bool> callback)
    {
        bool isIn = await Account.SignInByHand() == SignInStatus.Success && await TakeCode();
        if (isIn)
            SignInCompleted?.Invoke();
        callback(isIn);
    }

    partial void SaveToAccount() => GooglePlaySaveManager.SaveGame();

    private async Task<bool> TakeCode()
    {
        if (await Account.RequestAccessCode() is not { Length: > 0 } code)
            return false;
        UtilityData.Token = code;
        return true;
    }

    /// <summary>As the player wants to be called. The account hears of a new name only when it signs in again.</summary>
    internal string PlayerName => userData.PlayerUserName is { Length: > 0 } name ? name : Account.Name;

    /// <summary>What the account was called that this run has made: in the system's language, for nobody knew the player's yet.</summary>
    internal string NameOfNewAccount { get; private set; } = "";

    /// <returns>The player's own name, if there is one already.</returns>
    internal string NewPlayerName() =>
        userData.PlayerUserName is { Length: > 0 } name ? name : LocalizationManager.Localize("Player_New", App.Random.Next(100_000, 999_999));
}
