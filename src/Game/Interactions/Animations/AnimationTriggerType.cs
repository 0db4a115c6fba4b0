namespace Quor_Common;

/// <summary>How a step of an object starts.</summary>
public enum AnimationTriggerType
{
    /// <summary>By itself, once it may.</summary>
    Automatic,

    /// <summary>By a tap on its button.</summary>
    Clicking,

    /// <summary>When the right thing from the bar is dropped on the object.</summary>
    DragDrop,
}
