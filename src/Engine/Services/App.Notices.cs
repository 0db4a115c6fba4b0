using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

public sealed partial class App
{
    private const string MacScript = "on run argv\ndisplay notification (item 2 of argv) with title (item 1 of argv)\nend run";

    /// <summary>Nobody else's window covers the game.</summary>
    public bool IsInFront { get; private set; } = true;

    internal event Action? AttentionWanted;

    /// <summary>Tells the player something on the desktop while the game isn't in front. Where the desktop has no notices, the window asks to be looked at.</summary>
    /// <param name="title">May hold other people's words.</param>
    /// <param name="text">Some desktops read signs in it, so it must be the game's own.</param>
    public async void Notify(string title, string text)
    {
        if (IsInFront || Settings.IsScripted)
            return;
        string[] words = OperatingSystem.IsLinux() ? ["notify-send", "--app-name", Title, "--", title, text]
            : OperatingSystem.IsMacOS() ? ["osascript", "-e", MacScript, title, text]
            : [];
        if (words.Length == 0 || !await Start(words))
            AttentionWanted?.Invoke();
    }

    private static async Task<bool> Start(string[] words)
    {
        try
        {
            using Process? notice = Process.Start(new ProcessStartInfo(words[0], words[1..]) { RedirectStandardError = true });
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
