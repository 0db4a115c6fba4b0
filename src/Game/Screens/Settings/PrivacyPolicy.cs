using Engine;

namespace Korb_Mirel;

/// <summary>Page with a long text, such as the privacy policy, and a button for writing to the game's makers.</summary>
public sealed class PrivacyPolicy : Component
{
    public ScrollView? privacyScrollView;

    public void OnContactUsClick() => MailLinkSO.Open();

    public void Close() => Node.Hide();

    protected override void Enabled() => privacyScrollView?.VerticalPlace = 1;
}
