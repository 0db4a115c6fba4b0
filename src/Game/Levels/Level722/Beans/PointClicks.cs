using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>
/// A peg of a trellis (<see cref="CurrentLevelManager"/>), or the pot below it. When the player presses the right peg, or draws a line from the bean's tip to
/// it, the bean climbs there. The name of its object says how thick the bean is drawn: "Big Snake" is thick, "M Snake" is middling, and any other name is thin.
/// </summary>
public sealed class PointClicks : Component, IPointerPress, IPointerDrag, ITouchable
{
    private CurrentLevelManager? _stage;
    private ManagerPuzzle? _puzzle;
    private PointClicks? _lastReached; // By the line that the player draws from this peg.

    /// <summary>Picture of the bean wound round this peg.</summary>
    public Picture? Coil;

    /// <summary>Picture of the bean's stem, from the peg before this one on the right way to this one.</summary>
    public Node? Stem;

    /// <summary>The next peg of the right way. Null for the last one, and for pegs beside the way.</summary>
    public PointClicks? nextObj { get; private set; }

    public CurrentLevelManager pmanager => _stage ??= Node.FindAbove<CurrentLevelManager>()!;
    public ManagerPuzzle ManagerPuzzle => _puzzle ??= Node.FindAbove<ManagerPuzzle>()!;

    public bool IsTouchable => ManagerPuzzle.IsTouchable;

    public void OnPointerPress(Finger finger)
    {
        if (!IsTouchable)
            return;
        ManagerPuzzle.audioManager?.StartPlayingAudio(2);
        pmanager.MouseTap(this);
    }

    public void OnPointerDragBegin(Finger finger) => _lastReached = this;

    /// <summary>
    /// Counts as a press on the next right peg when the line gets there straight from the bean's tip. Wrong pegs do nothing, since a line may touch them by
    /// mistake.
    /// </summary>
    public void OnPointerDrag(Finger finger)
    {
        if (App.Pointer.At(finger.Position)?.Get<PointClicks>() is not { } peg || peg == _lastReached)
            return;
        if (_lastReached == pmanager.currentObj && _lastReached.nextObj == peg)
            peg.OnPointerPress(finger);
        _lastReached = peg;
    }

    /// <summary>Sets the peg to which the bean climbs after this one, and lays that peg's <see cref="Stem"/> between the two.</summary>
    internal void SetNext(PointClicks next)
    {
        nextObj = next;
        Vector2 back = Node.WorldPosition - next.Node.WorldPosition;
        next.Stem?.Position = back / 2;
        next.Stem?.Turn = MathF.Atan2(back.Y, back.X) * 180 / MathF.PI;
    }

    internal void ShowBean(Art coil)
    {
        Coil?.Art = coil;
        Coil?.Node.Show();
        Stem?.Show();
    }

    internal void HideBean()
    {
        Coil?.Node.Hide();
        Stem?.Hide();
    }
}
