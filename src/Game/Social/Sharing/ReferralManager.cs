using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Remembers by whose invitation the player has come, and lets the harbour thank for it.</summary>
public static class ReferralManager
{
    private const string Referrer = "referrer=";
    private const int Invited = 1, Thanked = 2; // States of InstallThroughLink.
    private const int LongestName = 60;

    private static DataManager Hub => DataManager.Instance;

    /// <returns>Who sent this invitation; empty if it is none.</returns>
    public static string Sender(string link)
    {
        int at = link.IndexOf(Referrer, StringComparison.Ordinal);
        string name = at < 0 ? "" : ShareToken.Read<ReferralData>(link[(at + Referrer.Length)..].Split('&')[0])?.name ?? "";
        return name.Length <= LongestName && name.All(sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_') ? name : "";
    }

    /// <summary>Only the first invitation counts.</summary>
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

    /// <summary>Told until the harbour has heard it. It counts each player once, however often it is told.</summary>
    public static async void AfterLevelCompleteGiveCoins()
    {
        GameData data = Hub.gameData;
        if (data.InstallThroughLink != Invited || Hub.Harbour.State != HarbourState.Joined)
            return;
        WebReply reply = await Hub.Harbour.Ask($"{Hub.Harbour.Address}/tree/referrals/{data.referredPerson}/credit", [], default);
        if (!reply.IsGood || !Hub.Exists())
            return;
        data.InstallThroughLink = Thanked;
        Hub.SaveGameData();
    }
}
