using System.ComponentModel;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

public sealed partial class App
{
    private static readonly string[] _openable = [Uri.UriSchemeHttp, Uri.UriSchemeHttps, Uri.UriSchemeMailto];

    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    /// <summary>Told of every link that is opened.</summary>
    public event Action<Uri>? LinkOpened;

    /// <summary>Told when the player has no program for a link, or for showing a file. Some desktops take a moment to find that out.</summary>
    public event Action<Uri>? LinkFailed;

    /// <summary>A scripted game opens nothing. It goes on as if the player had a program for every link, or for none.</summary>
    public bool HasProgramsInScript { get; set; } = true;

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
        return Open(link.AbsoluteUri, link);
    }

    /// <summary>Shows where one of the game's own files lies, in the desktop's window for files.</summary>
    /// <returns>Whether there was something to show it with.</returns>
    public bool ShowFile(string path) => Open(Path.GetDirectoryName(Path.GetFullPath(path))!, new Uri(Path.GetFullPath(path)));

    private bool Open(string what, Uri link)
    {
        bool isShown = Settings.IsScripted ? HasProgramsInScript : Show(what, () => LinkFailed?.Invoke(link));
        if (!isShown)
            LinkFailed?.Invoke(link);
        return isShown;
    }

    /// <param name="failed">Called later, when what should find a program has given up.</param>
    private static bool Show(string what, Action failed)
    {
        try
        {
            Watch(Process.Start(new ProcessStartInfo(what) { UseShellExecute = true }), failed);
            return true;
        }
        catch (Exception trouble) when (trouble is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Write($"Nothing here opens {what}: {trouble.Message}");
            return false;
        }
    }

    /// <summary>Windows has told at once. Elsewhere, a helper looks for a program, and its end tells; one that lasts has found it.</summary>
    private static async void Watch(Process? helper, Action failed)
    {
        using (helper)
        {
            if (helper == null || OperatingSystem.IsWindows())
                return;
            Task end = helper.WaitForExitAsync();
            if (await Task.WhenAny(end, Task.Delay(_patience)) == end && helper.ExitCode != 0)
                failed();
        }
    }

    private static bool CanOpenLink(string address, [NotNullWhen(true)] out Uri? link) =>
        Uri.TryCreate(address, UriKind.Absolute, out link) && _openable.Contains(link.Scheme);
}
