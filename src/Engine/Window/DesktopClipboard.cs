using SDL;

namespace Engine;

/// <summary>The clipboard, through which text is copied and pasted. Its text is empty if it holds none.</summary>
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
