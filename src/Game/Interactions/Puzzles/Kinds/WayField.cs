using Engine;

namespace Quor_Common;

/// <summary>Covers all fields of a <see cref="Level19Manager"/>. If the player taps one instead of drawing, the puzzle shows how a path is drawn.</summary>
public sealed class WayField : Component, IPointerClick
{
    public Level19Manager way = null!;

    public void OnPointerClick(Finger finger) => way.ShowHowToDraw();
}
