using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

public sealed partial class App
{
    private const string MacScript = "on run argv\ndisplay notification (item 2 of argv) with title (item 1 of argv)\nend run";

    /// <summary>The player is in this window, not in another one.</summary>
    public bool IsInFront { get; private set; } = true;

    internal event Action? AttentionWanted;

    /// <summary>
    /// Tells the player something on the desktop while the game isn't in front. Where the desktop has no notices, the window asks to be looked at.
    /// </summary>
    /// <param name="title">May hold other people's words.</param>
    /// <param name="text">Some desktops read signs in it, so it must be the game's own.</param>
    /// <param name="isAlsoInFront">A reminder, which comes wherever the player looks.</param>
    public async void Notify(string title, string text, bool isAlsoInFront = false)
    {
        if ((IsInFront && !isAlsoInFront) || Settings.IsScripted)
            return;
        string[][] ways = OperatingSystem.IsLinux() ? [["notify-send", "--app-name", Title, "--", title, text], BusCall(title, text)]
            : OperatingSystem.IsMacOS() ? [["osascript", "-e", MacScript, title, text]]
            : [];
        foreach (string[] words in ways)
        {
            if (await Start(words))
                return;
        }

        if (!IsInFront)
            AttentionWanted?.Invoke();
    }

    /// <summary>The same without the usual program: most desktops have this one.</summary>
    private string[] BusCall(string title, string text) =>
    [
        "gdbus", "call", "--session", "--timeout", "5", "--dest", "org.freedesktop.Notifications", "--object-path", "/org/freedesktop/Notifications",
        "--method", "org.freedesktop.Notifications.Notify", Quoted(Title), "uint32 0", "''", Quoted(title), Quoted(text), "@as []", "@a{sv} {}", "int32 10000",
    ];

    /// <summary>It reads values as they are written in programs, and other people's words must stay words.</summary>
    private static string Quoted(string text) => $"'{text.Replace("\\", "\\\\", StringComparison.Ordinal).Replace("'", "\\'", StringComparison.Ordinal)}'";

    private static async Task<bool> Start(string[] words)
    {
        try
        {
            using Process? notice = Process.Start(new ProcessStartInfo(words[0], words[1..]) { RedirectStandardOutput = true, RedirectStandardError = true });
            if (notice == null)
                return false;
            await notice.WaitForExitAsync();
            return notice.ExitCode == 0;
        }
        catch (Exception trouble) when (trouble is Win32Exception or InvalidOperationException)
        {
            return false;
        }
    }
}
