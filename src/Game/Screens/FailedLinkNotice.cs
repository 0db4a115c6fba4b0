using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// When the computer can't open a link, such as a mail address without a mail program, copies the address to the clipboard and shows it for some seconds, or
/// until another page or scene opens. There is one instance for all scenes.
/// </summary>
public sealed class FailedLinkNotice : Component
{
    private const float ShownSeconds = 10;

    public Node? Note;
    public Label? Address;

    /// <summary>
    /// Says that the address was copied. For a page that shows how a level is solved, it adds that only this computer can open the address, and only while the
    /// game runs.
    /// </summary>
    public Label? Words;

    private static FailedLinkNotice? _instance;

    private int _pagesBefore; // BackKey.OpenedPages when the address appeared.

    protected override void Created()
    {
        if (!KeepAsSingleton(_instance))
            return;
        _instance = this;
        App.LinkFailed += ShowLink;
        Scenes.Loaded += HideInNewScene;
    }

    protected override void EachFrame()
    {
        if (Note is { IsOn: true } && _pagesBefore != BackKey.OpenedPages)
            Hide();
    }

    protected override void Destroyed()
    {
        App.LinkFailed -= ShowLink;
        Scenes.Loaded -= HideInNewScene;
    }

    private void ShowLink(Uri link)
    {
        string address = link.IsFile ? link.LocalPath
            : link.Scheme == Uri.UriSchemeMailto ? link.GetComponents(UriComponents.UserInfo | UriComponents.Host, UriFormat.Unescaped)
            : link.AbsoluteUri;
        if (address == "")
            return; // A mail without a receiver has no address: the share page copies its text instead.
        App.Clipboard.Text = address;
        Address?.Text = address;
        Words?.Key = address.StartsWith(UtilityData.WalkthroughUrl, StringComparison.Ordinal) ? "Share_Film" : "Share_Copied";
        _pagesBefore = BackKey.OpenedPages;
        Note?.Show();
        CancelCalls(Hide);
        Later(ShownSeconds, Hide);
    }

    private void HideInNewScene(Scene scene) => Hide();

    private void Hide() => Note?.Hide();
}
