using Engine;

namespace Korb_Mirel;

/// <summary>A page with a text by the game's makers, such as the privacy policy, and a button to write to them.</summary>
public sealed class PrivacyPolicy : Component
{
    public ScrollView? privacyScrollView;

    public void OnContactUsClick() => MailLinkSO.Open();

    public void Close() => Node.Hide();

    protected override void Enabled() => privacyScrollView?.VerticalPlace = 1;
}
