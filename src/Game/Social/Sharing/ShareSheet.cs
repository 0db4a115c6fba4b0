using Engine;
using SkiaSharp;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page from which the player can send a text or a screenshot: by copying it, by mail, or as a file. One instance serves all scenes.</summary>
public sealed class ShareSheet : Component
{
    private const string PictureName = "the-long-ebb.png"; // Each screenshot overwrites the one before.

    public Node? Sheet;
    public Label? Reason, Words;

    /// <summary>The button that shows the screenshot's file. Hidden if there is only a text.</summary>
    public Node? FileButton;
    public Picture? Shown;

    /// <summary>Says that <see cref="Copy"/> has copied the text. Hidden by the other buttons, after which the clipboard can contain something else.</summary>
    public Node? Copied;

    private string _text = "";

    public static ShareSheet? Instance { get; private set; }

    private static string PicturePath => Path.Combine(BaseDataManager.Saves.Path, PictureName);

    /// <summary>
    /// A link that invites new players to the present server. It names this machine as its sender, so that the player gets coins for those who follow it.
    /// </summary>
    public static string Invitation => UtilityData.ReferralLink + ShareToken.Write(new ReferralData { name = UtilityClass.DeviceId });

    /// <summary>Opens the page with a text.</summary>
    /// <param name="reasonKey">The key of the text that tells the player why to send this.</param>
    /// <param name="text">What the player can send, such as an invitation.</param>
    public void Open(string reasonKey, string text) => Open(reasonKey, text, hasPicture: false);

    /// <summary>Takes a screenshot, saves it, and opens the page with it and a text. If it can't be saved, nothing opens.</summary>
    /// <param name="reasonKey">The key of the text that tells the player why to send this.</param>
    /// <param name="hiddenObjects">Objects that are left out of the screenshot.</param>
    /// <param name="text">What the player can send with the screenshot.</param>
    public async void OpenPicture(string reasonKey, string text, IReadOnlyCollection<Node> hiddenObjects)
    {
        (Node Node, float Alpha)[] before = [.. hiddenObjects.Select(node => (node, node.Alpha))];
        foreach (Node node in hiddenObjects)
            node.Alpha = 0; // Not Hide, after which its components and animations would start again.
        SKImage picture = App.TakeScreenshot();
        foreach ((Node node, float alpha) in before)
            node.Alpha = alpha;
        Art? saved = await Task.Run(() => Save(picture, PicturePath) ? Art.Read(PictureName, File.ReadAllBytes(PicturePath)) : null);
        if (saved == null || !this.Exists())
            return;
        Shown?.Art = saved;
        Open(reasonKey, text, hasPicture: true);
    }

    public void Copy()
    {
        App.Clipboard.Text = _text;
        Copied?.Show();
    }

    /// <summary>Opens a new mail with the text in the player's mail program. If there is none, <see cref="FailedLinkNotice"/> copies the text.</summary>
    public void SendMail()
    {
        Copied?.Hide();
        App.OpenLink($"mailto:?subject={Uri.EscapeDataString(LocalizationManager.Localize("Share_Subject"))}&body={Uri.EscapeDataString(_text)}");
    }

    /// <summary>Shows the screenshot's file in the desktop's file manager. If there is none, <see cref="FailedLinkNotice"/> copies the file's path.</summary>
    public void ShowFile()
    {
        Copied?.Hide();
        App.ShowFile(PicturePath);
    }

    public void Close() => Sheet?.Hide();

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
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

    private void Open(string reasonKey, string text, bool hasPicture)
    {
        _text = text;
        Reason?.Key = reasonKey;
        Words?.Text = text;
        FileButton?.IsOn = hasPicture;
        Shown?.Node.Parent?.IsOn = hasPicture;
        Copied?.Hide();
        Sheet?.Show();
    }
}
