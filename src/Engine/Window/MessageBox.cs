using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>Words in a small window of the desktop's own, for when the game's can't be opened.</summary>
public static unsafe partial class MessageBox
{
    private const uint ErrorSign = 0x10;

    /// <summary>Waits until the player has closed it. Where there is no desktop, nothing happens.</summary>
    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows())
            _ = MessageBoxW(0, text, title, ErrorSign); // Whoever starts a program out of an archive has none of its libraries.
        else
            SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
    }

    [LibraryImport("user32.dll", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint window, string text, string title, uint kind);
}
