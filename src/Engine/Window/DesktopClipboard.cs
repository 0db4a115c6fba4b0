using SDL;

namespace Engine;

/// <summary>The clipboard, which keeps copied text. The text is empty if there is none.</summary>
public interface IClipboard
{
    string Text { get; set; }
}

internal sealed class DesktopClipboard : IClipboard
{
    public string Text
    {
        get => SDL3.SDL_GetClipboardText() ?? "";
        set => SDL3.SDL_SetClipboardText(value);
    }
}

/// <summary>A clipboard for games without a window, such as in tests. It doesn't touch the desktop's.</summary>
internal sealed class InMemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
