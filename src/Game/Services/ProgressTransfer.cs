using Korb_Mirel;
using Platform;

namespace Game.Services;

/// <summary>Takes the player's progress to another machine of theirs: one shows a line, the player types it on the other.</summary>
public static class ProgressTransfer
{
    private const int CodeLength = 8;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Lets the other machine in and tells what is to be typed there: a line for each network. None if that can't be.</summary>
    /// <returns>Also whether this opened the way for others, which was closed before.</returns>
    public static async Task<(string[] Lines, bool Opened)> CreateCodes()
    {
        IHarbour harbour = Hub.Harbour;
        if (!Hub.Account.IsSignedIn && await Hub.Account.Authenticate() != SignInStatus.Success)
            return ([], false);
        await GooglePlaySaveManager.Save();
        await GooglePlaySaveManager.Save(); // The first may have waited for one that began earlier.

        bool isGuest = harbour.State is HarbourState.Joined or HarbourState.Away, wasOpen = harbour.State == HarbourState.Open;
        string[] ways = isGuest ? [ShortAddress(harbour.Address)] : await harbour.Open(forGood: false);
        string code = ways.Length == 0 ? "" : await Hub.Account.RequestAccessCode();
        return (code == "" ? [] : [.. ways.Select(way => $"{way}  {code}")], !isGuest && !wasOpen && ways.Length > 0);
    }

    /// <param name="line">As the other machine shows it.</param>
    /// <returns>Whether the progress is here.</returns>
    public static async Task<bool> Import(string line)
    {
        if (HomeServer.CreateHarbourClient == null || line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var place, .. var signs] || string.Concat(signs).Length != CodeLength)
            return false;

        IHarbour visit = HomeServer.CreateHarbourClient();
        if (await visit.Join(place) != JoinResult.Welcome || await new HarbourAccount(visit, () => "").EnterAccessCode(string.Concat(signs)) != SignInStatus.Success)
            return false;
        if (!await GooglePlaySaveManager.Restore(new SavedGames(visit)))
            return false;
        GooglePlaySaveManager.SaveGame();
        return true;
    }

    private static string ShortAddress(string address)
    {
        var uri = new Uri(address);
        return uri.Port == HarbourGreeting.Port ? uri.Host : uri.Authority;
    }
}
