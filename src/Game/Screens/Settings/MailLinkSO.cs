using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// A link that opens a new mail to the game's makers. The mail begins with a question in the player's language, and contains the game's version and the level
/// that the player is in.
/// </summary>
public static class MailLinkSO
{
    public static string mailTo
    {
        get
        {
            string subject = LocalizationManager.Localize("Quor_C_Mail_Subject");
            GameData data = DataManager.Instance.gameData;
            string place = data.isPlayerInLevel == 1 ? $" · {ChapterInfo.LevelName(data.CurrentLevel)}" : "";
            string body = $"{LocalizationManager.Localize("Quor_C_Mail_Body")}\n\n\n\n{subject} {UtilityClass.GetBundleVersionCode()}{place}";
            return $"mailto:{UtilityData.supportMail}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";
        }
    }

    /// <summary>Opens the new mail in the player's mail program.</summary>
    /// <param name="address">A label that shows the address from now on, for players without a mail program.</param>
    public static void Open(Label? address)
    {
        address?.Text = UtilityData.supportMail;
        App.Current.OpenLink(mailTo);
        UtilityClass.AnalyticsForMail();
    }
}
