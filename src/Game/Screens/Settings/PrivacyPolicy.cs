using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What the game knows of its player, and how to reach the people who made it.</summary>
public sealed class PrivacyPolicy : Component
{
    public ScrollView? privacyScrollView;

    /// <summary>A letter in the player's language, in the player's own mail program.</summary>
    public void OnContactUsClick()
    {
        string subject = Uri.EscapeDataString(LocalizationManager.Localize("Quor_C_Mail_Subject"));
        string body = Uri.EscapeDataString(LocalizationManager.Localize("Quor_C_Mail_Body") + "\n\n");
        App.OpenLink($"mailto:{UtilityData.supportMail}?subject={subject}&body={body}");
        UtilityClass.AnalyticsForMail();
    }

    public void Close() => Node.Hide();

    protected override void Enabled() => privacyScrollView?.VerticalPlace = 1;
}
