using Engine;

namespace Quor_Common.Quor_Level_717.SG2;

/// <summary>
/// A flag in the puzzle of the signal flags. It can't be pulled itself: when the player tries, the ends of its ropes move a little, to show what to pull.
/// </summary>
public sealed class Flag : Component, IPointerPress
{
    /// <summary>All ropes of the puzzle, in any order.</summary>
    public Swape_pieces[] Ropes = [];

    public void OnPointerPress(Finger finger)
    {
        foreach (Swape_pieces rope in Ropes)
        {
            if (rope.Holds(Node))
                rope.Nudge();
        }
    }
}
