using System.Web;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// When the computer can't open a link, such as a mail address without a mail program, copies the address to the clipboard and shows it for some seconds. Of a
/// mail without a receiver, copies and shows the text instead. There is one instance for all scenes.
/// </summary>
public sealed class FailedLinkNotice : Component
{
    private const float ShownSeconds = 10;

    /// <summary>The panel with the address. Its <see cref="PageMessage"/> hides it earlier if the player goes to another page.</summary>
    public Node? Note;
    public Label? Address;

    /// <summary>
    /// Says that the address was copied. For a page that shows how a level is solved, it adds that only this computer can open the address, and only while the
    /// game runs.
    /// </summary>
    public Label? Words;

    private static FailedLinkNotice? _instance;

    protected override void Created()
    {
        if (!KeepAsSingleton(_instance))
            return;
        _instance = this;
        App.LinkFailed += ShowLink;
        Scenes.Loaded += HideInNewScene;
    }

    protected override void Destroyed()
    {
        App.LinkFailed -= ShowLink;
        Scenes.Loaded -= HideInNewScene;
    }

    private void ShowLink(Uri link)
    {
        string address = link.IsFile ? link.LocalPath
            : link.Scheme != Uri.UriSchemeMailto ? link.AbsoluteUri
            : link.Host != "" ? link.GetComponents(UriComponents.UserInfo | UriComponents.Host, UriFormat.Unescaped)
            : HttpUtility.ParseQueryString(link.Query)["body"] ?? "";
        App.Clipboard.Text = address;
        Address?.Text = address;
        Words?.Key = address.StartsWith(UtilityData.WalkthroughUrl, StringComparison.Ordinal) ? "Share_Film" : "Share_Copied";
        Note?.Show();
        CancelCalls(Hide);
        Later(ShownSeconds, Hide);
    }

    private void HideInNewScene(Scene scene) => Hide();

    private void Hide() => Note?.Hide();
}
