using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>Shows an error in a dialog of the desktop, for when the game's own window can't be opened.</summary>
public static unsafe partial class MessageBox
{
    private const uint ErrorSign = 0x10;

    /// <summary>
    /// Shows the dialog and waits until the player has closed it. Where only a notification can be shown, this doesn't wait. Without a desktop, nothing
    /// happens.
    /// </summary>
    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows())
            _ = MessageBoxW(0, text, title, ErrorSign);
        else if (!ShowBySdl(title, text))
            ShowByProgram(title, text);
    }

    /// <returns>False if SDL's library is missing, as it may be what the error is about, or if it can't show a dialog here.</returns>
    private static bool ShowBySdl(string title, string text)
    {
        try
        {
            return SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    /// <summary>Shows the text with another program: the first of a list that is installed. If none is, nothing happens.</summary>
    private static void ShowByProgram(string title, string text)
    {
        string[][] programs = OperatingSystem.IsMacOS()
            ? [["osascript", "-e", "on run argv", "-e", "display alert (item 1 of argv) message (item 2 of argv) as critical", "-e", "end run", title, text]]
            :
            [
                ["zenity", "--error", "--no-markup", "--title", title, "--text", text],
                ["kdialog", "--title", title, "--error", text],
                ["xmessage", "-center", "-title", title, text],
                ["notify-send", "--urgency=critical", title, text],
            ];
        foreach (string[] program in programs)
        {
            try
            {
                using Process? dialog = Process.Start(program[0], program[1..]);
                dialog?.WaitForExit();
                return;
            }
            catch (Win32Exception)
            {
                // This program isn't installed.
            }
        }
    }

    [LibraryImport("user32.dll", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint window, string text, string title, uint kind);
}
