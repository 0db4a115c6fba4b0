namespace Engine;

/// <summary>
/// A piece of a person that moves. The list <c>pictures/people/NAME/layers.json</c> names them from the lowest to the topmost,
/// all moods and poses together: show one of the brows, eyes and mouths at a time.
/// </summary>
public sealed record ArtLayer
{
    /// <summary>Its picture, whose <see cref="ArtEntry.Place"/> tells where it belongs.</summary>
    public required string Name { get; init; }

    /// <summary>Layers with the same word here turn together round one point; none stands still.</summary>
    public string? TurnsWith { get; init; }

    /// <summary>That point, in units from the middle of the person's picture; y up; none if it stands still.</summary>
    public float[]? Pivot { get; init; }
}
