using Engine;

namespace Korb_Mirel;

/// <summary>Page with a long text, such as the privacy policy, and a button for writing to the game's makers.</summary>
public sealed class PrivacyPolicy : Component
{
    public ScrollView? privacyScrollView;

    /// <summary>The address of the game's makers. Empty until the player presses the button to write to them.</summary>
    public Label? MailAddress;

    public void OnContactUsClick() => MailLinkSO.Open(MailAddress);

    public void Close() => Node.Hide();

    protected override void Enabled()
    {
        privacyScrollView?.VerticalPlace = 1;
        MailAddress?.Text = "";
    }
}
