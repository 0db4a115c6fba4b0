using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Remembers by whose invitation the player has come to the game, and tells the server, which credits that player with coins.</summary>
public static class ReferralManager
{
    private const string Referrer = "referrer=";
    private const int Invited = 1, Credited = 2; // States of InstallThroughLink.
    private const int MaxNameLength = 60;

    private static DataManager Hub => DataManager.Instance;

    /// <returns>The device id of the invitation's sender; empty if the text is no invitation to the game.</returns>
    public static string Sender(string link)
    {
        int at = link.IndexOf(Referrer, StringComparison.Ordinal);
        string name = at < 0 ? "" : ShareToken.Read<ReferralData>(link[(at + Referrer.Length)..].Split('&')[0])?.name ?? "";
        return name.Length <= MaxNameLength && name.All(character => char.IsAsciiLetterOrDigit(character) || character is '-' or '_') ? name : "";
    }

    /// <summary>
    /// Saves who has sent the invitation in a link, if it is the first one that the player has followed. Does nothing with a text that is no invitation.
    /// </summary>
    public static void ProcessReferredToken(string link)
    {
        GameData data = Hub.gameData;
        string sender = Sender(link);
        if (sender == "" || sender == UtilityClass.DeviceId || data.InstallThroughLink != 0)
            return;
        data.InstallThroughLink = Invited;
        data.referredPerson = sender;
        Hub.SaveGameData();
        UtilityClass.InstallThroughReferral();
    }

    /// <summary>
    /// Tells the joined server to credit the player by whose invitation this one has come to the game. Despite its name, called at each sign-in. Does nothing
    /// on the player's own server, or once a server has given the coins. A server that doesn't know the sender refuses; then the next one that the player joins
    /// is asked.
    /// </summary>
    public static async void AfterLevelCompleteGiveCoins()
    {
        GameData data = Hub.gameData;
        if (data.InstallThroughLink != Invited || Hub.Harbour.State != HarbourState.Joined)
            return;
        WebReply reply = await Hub.Harbour.Ask($"{Hub.Harbour.Address}/tree/referrals/{data.referredPerson}/credit", [], default);
        if (!reply.IsGood || !Hub.Exists())
            return;
        data.InstallThroughLink = Credited;
        Hub.SaveGameData();
    }
}
