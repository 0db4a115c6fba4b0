using Engine;

namespace Quor_Common;

/// <summary>Lies over all fields of a way that is drawn. A tap on any of them is answered by the one where the way begins.</summary>
public sealed class WayField : Component, IPointerClick
{
    public Level19Manager way = null!;

    public void OnPointerClick(Finger finger) => way.ShowHowToDraw();
}
