namespace Engine.SceneFiles;

/// <summary>Tells which pictures, sounds, texts and flags a scene can use, so that unknown names in it can be reported.</summary>
public interface IKnownNames
{
    /// <summary>All names of a kind. Null if they aren't known: then names of that kind aren't checked.</summary>
    IReadOnlyCollection<string>? Of(NameKind kind);

    /// <summary>
    /// For a message to the author: the path of a picture, sound or text that exists, but isn't loaded together with the scene. Null if there is none of this
    /// name.
    /// </summary>
    string? PlaceOfUnloaded(NameKind kind, string name) => null;
}

public enum NameKind
{
    Picture,
    Sound,
    TextKey,

    /// <summary>Flags in the player's record that the game's code writes. Those that scenes write are known from the scenes.</summary>
    WrittenFlag,
}

internal static class KnownNames
{
    /// <summary>
    /// Adds a mistake about a picture, sound or text that a scene can't use. If that exists, but isn't loaded with this scene, the message tells its path;
    /// otherwise, the most similar name that the scene can use.
    /// </summary>
    /// <param name="choices">All names that the scene can use.</param>
    /// <param name="use">For a mistake in a template: where the template is used, from <see cref="Scope.Use"/>. Empty for others.</param>
    public static void AddMissing(this IKnownNames known, Mistakes mistakes,
        NameKind kind, string name, Spot spot, IEnumerable<string> choices, string use = "")
    {
        string what = kind switch { NameKind.Picture => "picture", NameKind.Sound => "sound", _ => "text" };
        if (known.PlaceOfUnloaded(kind, name) is { } place)
            mistakes.Add(spot, $"the {what} {name} isn't loaded with this scene{use}: it lies in {place}");
        else
            mistakes.Unknown(spot, $"there is no {what} {name}{use}", name, choices);
    }
}
