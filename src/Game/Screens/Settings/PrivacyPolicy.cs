using Engine;

namespace Korb_Mirel;

/// <summary>What the people who made the game have to say to its players, and how to reach them.</summary>
public sealed class PrivacyPolicy : Component
{
    public ScrollView? privacyScrollView;

    public void OnContactUsClick() => MailLinkSO.Open();

    public void Close() => Node.Hide();

    protected override void Enabled() => privacyScrollView?.VerticalPlace = 1;
}
