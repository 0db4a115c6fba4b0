using System.ComponentModel;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

public sealed partial class App
{
    private static readonly string[] _openable = [Uri.UriSchemeHttp, Uri.UriSchemeHttps, Uri.UriSchemeMailto];

    /// <summary>Told of every link that is opened.</summary>
    public event Action<Uri>? LinkOpened;

    /// <summary>Whether it leads to a web page or a letter.</summary>
    public static bool CanOpenLink(string address) => CanOpenLink(address, out _);

    /// <summary>
    /// Shows a web page, or begins a letter, in the player's own programs. Addresses also come from outside, and other kinds of them
    /// could start a program: they are refused.
    /// </summary>
    /// <returns>Whether there was something to open it with.</returns>
    public bool OpenLink(string address)
    {
        if (!CanOpenLink(address, out Uri? link))
        {
            Log.Write($"This is no link to open: {address}");
            return false;
        }

        LinkOpened?.Invoke(link);
        return Settings.IsScripted || Show(link.AbsoluteUri);
    }

    /// <summary>Shows one of the game's own folders in the desktop's window for files.</summary>
    public bool ShowFolder(string path) => Directory.Exists(path) && (Settings.IsScripted || Show(path));

    private static bool Show(string what)
    {
        try
        {
            Process.Start(new ProcessStartInfo(what) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Exception trouble) when (trouble is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Write($"Nothing here opens {what}: {trouble.Message}");
            return false;
        }
    }

    private static bool CanOpenLink(string address, [NotNullWhen(true)] out Uri? link) =>
        Uri.TryCreate(address, UriKind.Absolute, out link) && _openable.Contains(link.Scheme);
}
