namespace Quor_Common.Quor_Level_716;

/// <summary>A place of the yard on which one duck can stand. A way to the next one leads through a gate. A nest bears its duck's name.</summary>
public sealed class Points : BoardPlace<Points>
{
    /// <summary>A duck stands here, or is on its way.</summary>
    public bool isFull;
}
