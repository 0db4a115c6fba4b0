using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What the people who made the game have to say to its players, and how to reach them.</summary>
public sealed class PrivacyPolicy : Component
{
    public ScrollView? privacyScrollView;

    /// <summary>A letter in the player's language, in the player's own mail program.</summary>
    public void OnContactUsClick()
    {
        string subject = LocalizationManager.Localize("Quor_C_Mail_Subject");
        string body = $"{LocalizationManager.Localize("Quor_C_Mail_Body")}\n\n\n\n{subject} {UtilityClass.GetBundleVersionCode()}";
        App.OpenLink($"mailto:{UtilityData.supportMail}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}");
        UtilityClass.AnalyticsForMail();
    }

    public void Close() => Node.Hide();

    protected override void Enabled() => privacyScrollView?.VerticalPlace = 1;
}
