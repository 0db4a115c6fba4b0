namespace Engine;

/// <summary>
/// Put on an invisible layer that covers other objects while something moves, so that they can't be touched. A tap on it isn't lost: the <see cref="Pointer"/>
/// repeats it when no such layer is left, if it still meets the object that it was meant for.
/// </summary>
public sealed class EarlyTouches : Component
{
    /// <summary>
    /// Whether the objects behind the layer can change meanwhile. A tap then also counts for what has taken the place of the tapped object, such as the way
    /// through a door that has opened.
    /// </summary>
    public bool ChangesObjects { get; set; }

    protected internal override void Enabled() => App.Pointer.Blockers.Add(this);

    protected internal override void Disabled() => App.Pointer.Blockers.Remove(this);
}
