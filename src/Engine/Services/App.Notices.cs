using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

public sealed partial class App
{
    private const string MacScript = "on run argv\ndisplay notification (item 2 of argv) with title (item 1 of argv)\nend run";

    /// <summary>Whether the game's window has the focus.</summary>
    public bool IsInFront { get; private set; } = true;

    /// <summary>Raised when the window should ask for the player's attention, as by flashing in the taskbar, because no notification could be shown.</summary>
    internal event Action? AttentionWanted;

    /// <summary>
    /// Shows a notification on the desktop, unless the game's window has the focus. If the desktop can't, the window asks for attention. While a script
    /// plays the game, as in tests, nothing is shown: it would disturb whoever works at the machine.
    /// </summary>
    /// <param name="title">Can contain texts of other players.</param>
    /// <param name="text">Must be the game's own text, because some desktops read markup in it.</param>
    /// <param name="isAlsoInFront">Also shows the notification if the game's window has the focus, as for a reminder.</param>
    public async void Notify(string title, string text, bool isAlsoInFront = false)
    {
        if ((IsInFront && !isAlsoInFront) || Settings.IsScripted)
            return;
        string[][] commands = OperatingSystem.IsLinux() ? [["notify-send", "--app-name", Title, "--", title, text], GdbusCommand(title, text)]
            : OperatingSystem.IsMacOS() ? [["osascript", "-e", MacScript, title, text]]
            : [];
        foreach (string[] command in commands)
        {
            if (await Run(command))
                return;
        }

        if (!IsInFront)
            AttentionWanted?.Invoke();
    }

    /// <summary>The command that shows a notification where <c>notify-send</c> is missing: most desktops have <c>gdbus</c>.</summary>
    private string[] GdbusCommand(string title, string text) =>
    [
        "gdbus", "call", "--session", "--timeout", "5", "--dest", "org.freedesktop.Notifications", "--object-path", "/org/freedesktop/Notifications",
        "--method", "org.freedesktop.Notifications.Notify", Quoted(Title), "uint32 0", "''", Quoted(title), Quoted(text), "@as []", "@a{sv} {}", "int32 10000",
    ];

    /// <summary>Quotes a text for <c>gdbus</c>, which reads its arguments like values in a program. Quotes within the text are escaped.</summary>
    private static string Quoted(string text) => $"'{text.Replace("\\", "\\\\", StringComparison.Ordinal).Replace("'", "\\'", StringComparison.Ordinal)}'";

    private static async Task<bool> Run(string[] command)
    {
        try
        {
            var start = new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true, RedirectStandardError = true };
            using Process? notice = Process.Start(start);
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
