using Engine;
using SkiaSharp;
using Zeph;

namespace Korb_Mirel;

/// <summary>Hands texts and pictures on to other programs. There is one for all pages.</summary>
public sealed class ShareSheet : Component
{
    private const string PictureName = "vespary.png"; // Each replaces the one before.

    public Node? Sheet;
    public Label? Reason, Words;

    /// <summary>Only for pictures.</summary>
    public Node? FileButton;
    public Picture? Shown;

    public Node? Copied;

    private string _text = "";

    public static ShareSheet? Instance { get; private set; }

    private static string PicturePath => Path.Combine(BaseDataManager.Saves.Path, PictureName);

    /// <summary>The way to the player's harbour for somebody new. It tells from whom it comes.</summary>
    public static string Invitation => UtilityData.ReferralLink + ShareToken.Write(new ReferralData { name = UtilityClass.DeviceId });

    /// <param name="reason">The key of a text: what it is good for.</param>
    public void Open(string reason, string text) => Open(reason, text, hasPicture: false);

    /// <summary>Takes a picture of the screen without some of its objects, and offers it.</summary>
    public async void OpenPicture(string reason, string text, IReadOnlyCollection<Node> hidden)
    {
        (Node Node, float Alpha)[] before = [.. hidden.Select(node => (node, node.Alpha))];
        foreach (Node node in hidden)
            node.Alpha = 0; // Hidden, it would begin anew afterwards.
        SKImage picture = App.Shoot();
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

    public void Write() =>
        App.OpenLink($"mailto:?subject={Uri.EscapeDataString(LocalizationManager.Localize("Share_Subject"))}&body={Uri.EscapeDataString(_text)}");

    public void ShowFile() => App.ShowFile(PicturePath);

    public void Close() => Sheet?.Hide();

    protected override void Created()
    {
        if (!StayAlone(Instance))
            return;
        Instance = this;
        App.LinkFailed += CopyLetter;
    }

    protected override void Destroyed() => App.LinkFailed -= CopyLetter;

    /// <summary>For who has no program for letters: the words can be pasted anywhere else.</summary>
    private void CopyLetter(Uri link)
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
