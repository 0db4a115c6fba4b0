using Engine;

namespace Quor_Common.Quor_Level_717.SG2;

/// <summary>A signal flag. It can't be moved by itself: whoever tries sees the ends of its ropes give way.</summary>
public sealed class Flag : Component, IPointerPress
{
    public Swape_pieces[] Ropes = [];

    public void OnPointerPress(Finger finger)
    {
        foreach (Swape_pieces rope in Ropes)
        {
            if (rope.Holds(Node))
                rope.Give();
        }
    }
}
