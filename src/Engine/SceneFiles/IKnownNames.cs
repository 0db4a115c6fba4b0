namespace Engine.SceneFiles;

/// <summary>The names that the built content has.</summary>
public interface IKnownNames
{
    /// <summary>Null if they aren't known; then nothing is said about them.</summary>
    IReadOnlyCollection<string>? Of(NameKind kind);
}

public enum NameKind
{
    Picture,
    Sound,
    TextKey,

    /// <summary>Flags that the game's code writes by itself.</summary>
    WrittenFlag,
}
