namespace Engine;

/// <summary>
/// A layer of a character's picture, such as an arm or a mouth, that can move or be exchanged. The file <c>pictures/people/NAME/layers.json</c> lists the
/// character's layers from the lowest to the topmost. It has the brows, eyes and mouths of all moods, and the arms of all poses: the game shows only one of
/// each at a time.
/// </summary>
public sealed record ArtLayer
{
    /// <summary>Name of the layer's picture, such as <c>people/bisk/head</c>. Its <see cref="ArtEntry.Place"/> tells where the layer belongs.</summary>
    public required string Name { get; init; }

    /// <summary>Name of a group of layers that turn together round one point, <see cref="Pivot"/>. Null if the layer never turns.</summary>
    public string? TurnsWith { get; init; }

    /// <summary>
    /// x and y of the point round which the layer turns, in units of the world from the middle of the character's picture; y goes up. Null if the layer never
    /// turns.
    /// </summary>
    public float[]? Pivot { get; init; }
}
