namespace Engine;

/// <summary>
/// A layer of a character's picture, such as an arm or a mouth, that can move or be exchanged. <c>pictures/people/NAME/layers.json</c> lists
/// all layers from the lowest to the topmost, for all moods and poses. So only one of the brows, eyes and mouths may be shown at a time.
/// </summary>
public sealed record ArtLayer
{
    /// <summary>Name of the layer's picture. Its <see cref="ArtEntry.Place"/> tells where the layer belongs.</summary>
    public required string Name { get; init; }

    /// <summary>Name of a group of layers that turn together round one point. Null if the layer never turns.</summary>
    public string? TurnsWith { get; init; }

    /// <summary>x and y of that point, in units from the middle of the character's picture; y goes up. Null if the layer never turns.</summary>
    public float[]? Pivot { get; init; }
}
