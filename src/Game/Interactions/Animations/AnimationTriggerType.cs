namespace Quor_Common;

/// <summary>How a step of an object starts.</summary>
public enum AnimationTriggerType
{
    /// <summary>
    /// By itself, when its object comes into view, if <see cref="AnimationType.CanPlay"/> is set. Or at the end of the step before it, if that is followed by
    /// <see cref="DoNextOnComplete.CanDoNextAnim"/>.
    /// </summary>
    Automatic,

    /// <summary>By a tap on its <see cref="AnimationType.TriggerButton"/>.</summary>
    Clicking,

    /// <summary>By dropping the right thing from the inventory on the object.</summary>
    DragDrop,
}
