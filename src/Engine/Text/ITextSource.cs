namespace Engine;

/// <summary>The texts of the language that the player has chosen.</summary>
public interface ITextSource
{
    /// <summary>Null while there is none.</summary>
    string? Find(string key);

    /// <summary>Another language, or more texts.</summary>
    event Action Changed;

    bool IsRightToLeft { get; }

    /// <summary>As in web pages, such as <c>zh-Hant</c>: languages that share characters draw them in different ways.</summary>
    string Language => "";
}
