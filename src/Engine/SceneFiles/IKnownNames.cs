namespace Engine.SceneFiles;

/// <summary>Tells which pictures, sounds, texts and flags the game has, so that scenes which name others can be reported.</summary>
public interface IKnownNames
{
    /// <summary>All names of a kind. Null if they aren't known: then names of that kind aren't checked.</summary>
    IReadOnlyCollection<string>? Of(NameKind kind);
}

public enum NameKind
{
    Picture,
    Sound,
    TextKey,

    /// <summary>Flags that the game's code writes, besides those that scenes write: see <see cref="FlagAttribute"/>.</summary>
    WrittenFlag,
}
