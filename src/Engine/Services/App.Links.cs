using System.ComponentModel;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

public sealed partial class App
{
    private static readonly string[] _openableSchemes = [Uri.UriSchemeHttp, Uri.UriSchemeHttps, Uri.UriSchemeMailto];

    private static readonly TimeSpan _helperTimeout = TimeSpan.FromSeconds(10);

    /// <summary>Raised just before a web page is opened or an e-mail begun. Also raised in a scripted game, which opens nothing.</summary>
    public event Action<Uri>? LinkOpened;

    /// <summary>
    /// Raised on the game's thread if the player has no program that can open a web page, write an e-mail or show a file. On some desktops, that turns out only
    /// after some seconds.
    /// </summary>
    public event Action<Uri>? LinkFailed;

    /// <summary>
    /// Whether a scripted game, which opens no links, behaves as if the player had a program for each. If false, <see cref="OpenLink"/> and
    /// <see cref="ShowFile"/> fail.
    /// </summary>
    public bool HasProgramsInScript { get; set; } = true;

    /// <summary>Whether the address is that of a web page, or for an e-mail. <see cref="OpenLink"/> refuses all others.</summary>
    public static bool CanOpenLink(string address) => CanOpenLink(address, out _);

    /// <summary>
    /// Opens a web page or begins an e-mail, in the player's own programs. Other addresses are refused, because they can come from
    /// other people and could start a program.
    /// </summary>
    /// <returns>
    /// False if the address was refused or no program was found. On some desktops, that turns out only later: wait for <see cref="LinkFailed"/>.
    /// </returns>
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

    /// <summary>Opens the folder that holds one of the game's own files, in the desktop's file manager.</summary>
    /// <param name="path">Absolute path of the file.</param>
    /// <returns>False if no file manager was found. On some desktops, that turns out only later: wait for <see cref="LinkFailed"/>.</returns>
    public bool ShowFile(string path) => Open(Path.GetDirectoryName(Path.GetFullPath(path))!, new Uri(Path.GetFullPath(path)));

    private bool Open(string what, Uri link)
    {
        // A script mustn't open windows on the desktop of whoever runs it.
        bool isShown = Settings.IsScripted ? HasProgramsInScript : Show(what, () => LinkFailed?.Invoke(link));
        if (!isShown)
            LinkFailed?.Invoke(link);
        return isShown;
    }

    /// <param name="failed">Called some time later if no program was found after all.</param>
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

    /// <summary>
    /// Calls <paramref name="failed"/> if the desktop's helper, which looks for the player's program, ends with an error within some seconds. Windows has no
    /// such helper.
    /// </summary>
    /// <param name="helper">Null if the system has started no process of its own, because a running program opens the link.</param>
    private static async void Watch(Process? helper, Action failed)
    {
        using (helper)
        {
            if (helper == null || OperatingSystem.IsWindows())
                return;
            Task end = helper.WaitForExitAsync();
            if (await Task.WhenAny(end, Task.Delay(_helperTimeout)) == end && helper.ExitCode != 0)
                failed();
        }
    }

    private static bool CanOpenLink(string address, [NotNullWhen(true)] out Uri? link) =>
        Uri.TryCreate(address, UriKind.Absolute, out link) && _openableSchemes.Contains(link.Scheme);
}
