using System.Numerics;

namespace Engine;

/// <summary>Everything that decides how a text is laid out. While it stays equal, a label keeps its layout.</summary>
/// <param name="SmallestFont">The smallest font size that may be used to make the text fit. Equal to <paramref name="FontSize"/> if it must not shrink.</param>
/// <param name="Size">The room for the text in canvas units; 0 for as much as the text needs.</param>
/// <param name="WrapWidth">Width at which lines wrap, in canvas units; 0 for no wrapping.</param>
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
