using System.Numerics;

namespace Engine;

/// <summary>All that decides how a text is laid out. A label compares it, and lays out again only when it differs.</summary>
/// <param name="Size">The room in canvas units; 0 for as much as it needs.</param>
/// <param name="WrapWidth">Where lines end; 0 for nowhere.</param>
/// <param name="SmallestFont">How far the font may shrink to fit; the font's own size for no shrinking.</param>
internal readonly record struct TextSpec(
    string Text,
    string Font,
    float FontSize,
    float SmallestFont,
    bool IsBold,
    int MaxLines,
    Vector2 Size,
    float WrapWidth,
    Align Align,
    VerticalAlign VerticalAlign,
    bool IsRightToLeft,
    string Language);
