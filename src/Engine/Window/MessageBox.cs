using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>Shows an error in a dialog of the desktop, for when the game's own window can't be opened.</summary>
public static unsafe partial class MessageBox
{
    private const uint ErrorSign = 0x10;

    /// <summary>Shows the dialog and waits until the player has closed it. Without a desktop, nothing happens.</summary>
    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows())
            _ = MessageBoxW(0, text, title, ErrorSign); // Not by SDL: its library is missing if the player has started the program without unpacking its archive.
        else
            SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
    }

    [LibraryImport("user32.dll", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint window, string text, string title, uint kind);
}
