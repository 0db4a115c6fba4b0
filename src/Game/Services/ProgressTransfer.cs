using Korb_Mirel;
using Platform;

namespace Game.Services;

/// <summary>Copies the player's progress to another machine of theirs. The old machine shows a code, which the player types on the new one.</summary>
public static class ProgressTransfer
{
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
        await GooglePlaySaveManager.Save();
        await GooglePlaySaveManager.Save(); // The first call may only have waited for a save that was already running, with older data.

        bool isGuest = harbour.State is HarbourState.Joined or HarbourState.Away, wasOpen = harbour.State == HarbourState.Open;
        string[] addresses = isGuest ? [HarbourGreeting.ShortAddress(harbour.Address)] : await harbour.Open(forGood: false);
        string code = addresses.Length == 0 ? "" : await Hub.Account.RequestAccessCode();
        return (code == "" ? [] : [.. addresses.Select(way => $"{way}  {code}")], !isGuest && !wasOpen && addresses.Length > 0);
    }

    /// <summary>
    /// Adds the progress of the other machine to that of this one, but replaces gold, keys and the like (<see cref="ProgressMerger.RestoreFrom"/>). The other
    /// machine must still show its code.
    /// </summary>
    /// <param name="line">One of the lines that <see cref="CreateCodes"/> has returned on the other machine.</param>
    /// <returns>Whether that has worked. If not, nothing changes.</returns>
    public static async Task<bool> Import(string line)
    {
        if (HomeServer.CreateHarbourClient == null || line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var address, .. var codeParts])
            return false;
        string code = string.Concat(codeParts);
        if (code.Length != PlayerLimits.AccessCodeLength)
            return false;

        IHarbour connection = HomeServer.CreateHarbourClient();
        if (await connection.Join(address) != JoinResult.Welcome)
            return false;
        if (await new HarbourAccount(connection, () => "").EnterAccessCode(code) != SignInStatus.Success)
            return false;
        await UpdateAccount();
        if (!await GooglePlaySaveManager.Restore(new SavedGames(connection)))
            return false;
        GooglePlaySaveManager.SaveGame();
        return true;
    }

    /// <summary>
    /// Signs in again. If the other machine's account is on the server where the player is now, this machine has that account there, too, and no longer its own.
    /// </summary>
    private static async Task UpdateAccount()
    {
        string before = Hub.Account.PlayerId;
        if (before != "" && await Hub.Account.Authenticate() == SignInStatus.Success && Hub.Account.PlayerId != before)
            Hub.ForgetHarbour();
    }
}
