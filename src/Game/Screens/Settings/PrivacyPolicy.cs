using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Page with a long text, such as the privacy policy, and a button for writing to the game's makers.</summary>
public sealed class PrivacyPolicy : Component
{
    public ScrollView? privacyScrollView;

    /// <summary>The address of the game's makers. Empty until the player presses the button to write to them.</summary>
    public Label? MailAddress;

    /// <summary>Opens a new mail to the game's makers, and shows their address, which players without a mail program need.</summary>
    public void OnContactUsClick()
    {
        MailLinkSO.Open();
        MailAddress?.Text = UtilityData.supportMail;
    }

    public void Close() => Node.Hide();

    protected override void Enabled()
    {
        privacyScrollView?.VerticalPlace = 1;
        MailAddress?.Text = "";
    }
}
