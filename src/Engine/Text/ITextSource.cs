namespace Engine;

/// <summary>Gives the game's texts in the language that the player has chosen.</summary>
public interface ITextSource
{
    /// <summary>The text for a key; null if there is none, or if it isn't loaded yet.</summary>
    string? Find(string key);

    /// <summary>Raised when the language has changed, or texts have been added.</summary>
    event Action Changed;

    bool IsRightToLeft { get; }

    /// <summary>A code such as <c>zh-Hant</c>. The fonts depend on it, because some languages draw the same characters differently.</summary>
    string Language => "";
}
