namespace Quor_Common.Quor_Level_716;

/// <summary>
/// A place of the duck puzzle, on which one duck can stand. Between two neighbouring places is a gate. The place of a nest has the same name as its duck.
/// </summary>
public sealed class Points : BoardPlace<Points>
{
    /// <summary>Whether a duck stands here or is walking here.</summary>
    public bool isFull;
}
