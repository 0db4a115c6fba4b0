using SDL;

namespace Engine;

/// <summary>Text that is copied from here and pasted there.</summary>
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

/// <summary>For a game without a desktop.</summary>
internal sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
