using Korb_Mirel;
using Platform;

namespace Game.Services;

/// <summary>
/// Takes the player to another machine of theirs: the old machine shows a code, which the player types on the new one. Progress, name and picture are copied.
/// Friends, chats and ranks belong to the player's account on one server. The code adds the new machine to the account on the server that has made it; on any
/// other server, the player needs another code from there.
/// </summary>
public static class ProgressTransfer
{
    // Keys of texts that Import returns.
    public const string Done = "Along_Done", LosesFriends = "Along_Forget", InUse = "Quor_SavesInUse";

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Saves the progress to the account, and creates a code with which another machine can read it.</summary>
    /// <returns>
    /// <c>Lines</c> has a line for each network that this machine is in: an address, spaces, and the code of eight characters. The player types one of these
    /// lines on the new machine. <c>Lines</c> is empty if that has failed. <c>Opened</c> says whether this game's server was opened to other machines for
    /// this, so that the caller can close it again.
    /// </returns>
    public static async Task<(string[] Lines, bool Opened)> CreateCodes()
    {
        IHarbour harbour = Hub.Harbour;
        if (!Hub.Account.IsSignedIn && await Hub.Account.Authenticate() != SignInStatus.Success)
            return ([], false);
        if (!await GooglePlaySaveManager.Save())
            return ([], false); // The other machine would get older progress, or none.

        bool isGuest = harbour.State is HarbourState.Joined or HarbourState.Away, wasOpen = harbour.State == HarbourState.Open;
        string[] addresses = isGuest ? [HarbourGreeting.ShortAddress(harbour.Address)] : await harbour.Open(forGood: false);
        string code = addresses.Length == 0 ? "" : await Hub.Account.RequestAccessCode();
        return (code == "" ? [] : [.. addresses.Select(way => $"{way}  {code}")], !isGuest && !wasOpen && addresses.Length > 0);
    }

    /// <summary>
    /// Adds the progress of the other machine to that of this one. Of gold, keys and the like, the larger amount counts. Also takes over the player's name and
    /// picture. The other machine must still show its code.
    /// </summary>
    /// <param name="line">One of the lines that <see cref="CreateCodes"/> has returned on the other machine.</param>
    /// <param name="mayLoseFriends">
    /// Whether this machine may lose the friends that it has on the server of the code. If not, and if it has any, nothing changes, and the result is
    /// <see cref="LosesFriends"/>.
    /// </param>
    /// <returns>
    /// <c>Key</c> is that of a text that tells the player what has happened: <see cref="Done"/>, or why it has failed. <c>FriendsAt</c> is the address of the
    /// code's server if the player has friends there, but has joined another one or none; otherwise empty.
    /// </returns>
    public static async Task<(string Key, string FriendsAt)> Import(string line, bool mayLoseFriends)
    {
        IHarbour? server = HomeServer.CreateHarbourClient?.Invoke();
        string key = await Import(line, mayLoseFriends, server);
        bool hasFriends = key == Done && server!.Id != Hub.Harbour.Id && await new HarbourAccount(server, () => "").HasFriends();
        return (key, hasFriends ? HarbourGreeting.ShortAddress(server!.Address) : "");
    }

    private static async Task<string> Import(string line, bool mayLoseFriends, IHarbour? server)
    {
        if (BaseDataManager.Saves.IsInUse)
            return InUse; // The code would be used up, and the progress lost with this window.
        if (server == null || line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var address, .. var codeParts])
            return "Along_Wrong";
        string code = string.Concat(codeParts);
        if (code.Length != PlayerLimits.AccessCodeLength)
            return "Along_Wrong";

        JoinResult joined = await server.Join(address);
        if (joined != JoinResult.Welcome)
            return joined == JoinResult.NoAnswer ? "Along_NoAnswer" : HarbourPage.ReasonKey(joined, address);

        var account = new HarbourAccount(server, () => "");
        SignInStatus status = await account.EnterAccessCode(code, mayLoseFriends);
        if (status is SignInStatus.HasFriends or SignInStatus.WrongCode)
            return status == SignInStatus.HasFriends ? LosesFriends : "Along_Wrong";

        bool hasProgress = false;
        if (status == SignInStatus.Success)
        {
            TakeProfile(account);
            hasProgress = await GooglePlaySaveManager.Restore(new SavedGames(server), keepsLarger: true);
        }

        if (server.Id == Hub.Harbour.Id)
            await UpdateAccount(); // Also after a failure: perhaps only the answer to the code got lost.
        Hub.InvokeUIUpdate();
        if (!hasProgress)
            return FailureKey(server);
        GooglePlaySaveManager.SaveGame();
        return Done;
    }

    private static string FailureKey(IHarbour server) => server switch
    {
        { IsFull: true } => "Harbour_Full",
        { State: HarbourState.Away } => "Along_NoAnswer",
        _ => "Restore_Failed",
    };

    /// <summary>Gives the player the name and picture of their account on the other machine. A made-up name doesn't replace a chosen one.</summary>
    private static void TakeProfile(HarbourAccount account)
    {
        bool isMadeUp = DataManager.IsMadeUpName(account.Name);
        if (isMadeUp && Hub.userData.HasChosenName)
            return;
        Hub.userData.Rename(account.Name);
        Hub.userData.ChangeImage(account.Avatar);
        Hub.userData.HasChosenName = !isMadeUp;
        Hub.SaveUserData();
    }

    /// <summary>Signs in again on the server where the player is now, because this machine may have another account there.</summary>
    private static async Task UpdateAccount()
    {
        string before = Hub.Account.PlayerId;
        if (await Hub.Account.Authenticate() == SignInStatus.Success && Hub.Account.PlayerId != before)
            Hub.ForgetHarbour();
    }
}
