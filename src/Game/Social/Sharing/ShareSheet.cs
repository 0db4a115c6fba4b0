using Engine;
using SkiaSharp;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page that hands a text or a screenshot on to other programs. One instance serves all scenes.</summary>
public sealed class ShareSheet : Component
{
    private const string PictureName = "vespary.png"; // Each screenshot overwrites the one before.

    public Node? Sheet;
    public Label? Reason, Words;

    /// <summary>Shown only if there is a screenshot.</summary>
    public Node? FileButton;
    public Picture? Shown;

    public Node? Copied;

    private string _text = "";

    public static ShareSheet? Instance { get; private set; }

    private static string PicturePath => Path.Combine(BaseDataManager.Saves.Path, PictureName);

    /// <summary>An invitation for new players: a link to the current harbour, with the player's device id as its sender.</summary>
    public static string Invitation => UtilityData.ReferralLink + ShareToken.Write(new ReferralData { name = UtilityClass.DeviceId });

    /// <param name="reason">The key of the text that tells the player why to share this.</param>
    public void Open(string reason, string text) => Open(reason, text, hasPicture: false);

    /// <summary>Takes a screenshot without some of its objects, and offers it together with a text.</summary>
    public async void OpenPicture(string reason, string text, IReadOnlyCollection<Node> hidden)
    {
        (Node Node, float Alpha)[] before = [.. hidden.Select(node => (node, node.Alpha))];
        foreach (Node node in hidden)
            node.Alpha = 0; // Not Hide, after which its components and animations would start again.
        SKImage picture = App.TakeScreenshot();
        foreach ((Node node, float alpha) in before)
            node.Alpha = alpha;
        Art? saved = await Task.Run(() => Save(picture, PicturePath) ? Art.Read(PictureName, File.ReadAllBytes(PicturePath)) : null);
        if (saved == null || !this.Exists())
            return;
        Shown?.Art = saved;
        Open(reason, text, hasPicture: true);
    }

    public void Copy()
    {
        App.Clipboard.Text = _text;
        Copied?.Show();
    }

    /// <summary>Opens a new mail with the text.</summary>
    public void SendMail() =>
        App.OpenLink($"mailto:?subject={Uri.EscapeDataString(LocalizationManager.Localize("Share_Subject"))}&body={Uri.EscapeDataString(_text)}");

    /// <summary>Shows the screenshot's file in the desktop's file manager.</summary>
    public void ShowFile() => App.ShowFile(PicturePath);

    public void Close() => Sheet?.Hide();

    protected override void Created()
    {
        if (!KeepAsSingleton(Instance))
            return;
        Instance = this;
        App.LinkFailed += CopyMail;
    }

    protected override void Destroyed() => App.LinkFailed -= CopyMail;

    /// <summary>Copies the text if no mail program has opened, so that the player can paste it elsewhere.</summary>
    private void CopyMail(Uri link)
    {
        if (link.Scheme == Uri.UriSchemeMailto && link.Host == "")
            Copy();
    }

    private static bool Save(SKImage picture, string path)
    {
        try
        {
            using (picture)
            using (SKData data = picture.Encode(SKEncodedImageFormat.Png, 100))
                File.WriteAllBytes(path, data.Span);
            return true;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"The picture can't be kept: {trouble.Message}");
            return false;
        }
    }

    private void Open(string reason, string text, bool hasPicture)
    {
        _text = text;
        Reason?.Key = reason;
        Words?.Text = text;
        FileButton?.IsOn = hasPicture;
        Shown?.Node.Parent?.IsOn = hasPicture;
        Copied?.Hide();
        Sheet?.Show();
    }
}
