using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>A peg of a trellis, or the pot below it. Its name tells how thick the bean is there.</summary>
public sealed class PointClicks : Component, IPointerPress, ITouchable
{
    private CurrentLevelManager? _stage;
    private ManagerPuzzle? _puzzle;

    /// <summary>The bean, wound round the peg, and its way from the last one.</summary>
    public Picture? Coil;
    public Node? Stem;

    /// <summary>Where the bean goes on from here.</summary>
    public PointClicks? nextObj { get; private set; }

    public CurrentLevelManager pmanager => _stage ??= Node.FindAbove<CurrentLevelManager>()!;
    public ManagerPuzzle ManagerPuzzle => _puzzle ??= Node.FindAbove<ManagerPuzzle>()!;

    public bool IsTouchable => ManagerPuzzle.AcceptsInput;

    public void OnPointerPress(Finger finger)
    {
        if (!IsTouchable)
            return;
        ManagerPuzzle.audioManager?.StartPlayingAudio(2);
        pmanager.MouseTap(this);
    }

    internal void LeadTo(PointClicks next)
    {
        nextObj = next;
        Vector2 back = Node.WorldPosition - next.Node.WorldPosition;
        next.Stem?.Position = back / 2;
        next.Stem?.Turn = MathF.Atan2(back.Y, back.X) * 180 / MathF.PI;
    }

    internal void Grow(Art coil)
    {
        Coil?.Art = coil;
        Coil?.Node.Show();
        Stem?.Show();
    }

    internal void Wither()
    {
        Coil?.Node.Hide();
        Stem?.Hide();
    }
}
