using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Shows the address of what the player has no program for, and copies it. There is one for all pages.</summary>
public sealed class LinkNote : Component
{
    private const float Seconds = 10;

    public Node? Note;
    public Label? Address;

    /// <summary>What it is good for. Our own films are shown by the game itself, so they can only be seen here.</summary>
    public Label? Words;

    private static LinkNote? _instance;

    protected override void Created()
    {
        if (!StayAlone(_instance))
            return;
        _instance = this;
        App.LinkFailed += Tell;
    }

    protected override void Destroyed() => App.LinkFailed -= Tell;

    private void Tell(Uri link)
    {
        string address = link.IsFile ? link.LocalPath
            : link.Scheme == Uri.UriSchemeMailto ? link.GetComponents(UriComponents.UserInfo | UriComponents.Host, UriFormat.Unescaped)
            : link.AbsoluteUri;
        if (address == "")
            return; // A letter to nobody yet: the share sheet copies its words.
        App.Clipboard.Text = address;
        Address?.Text = address;
        Words?.Key = address.StartsWith(UtilityData.WalkthroughPages, StringComparison.Ordinal) ? "Share_Film" : "Share_Copied";
        Note?.Show();
        CancelCalls(Hide);
        Later(Seconds, Hide);
    }

    private void Hide() => Note?.Hide();
}
