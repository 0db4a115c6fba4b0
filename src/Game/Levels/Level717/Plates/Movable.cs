using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_717.SG1;

/// <summary>A deck plate. It moves by one place where the finger wipes, however short that is, and follows it round corners.</summary>
public sealed class Movable : SlidingPiece, IPointerPress, IPointerDrag, IPointerRelease, IDraggedPiece
{
    private const float SurePull = 0.5f; // What is shorter may still turn out to go elsewhere.

    public SavePoints tileGridSystem = null!;

    private readonly Queue<Swipe> _ways = [];
    private Vector2 _from;
    private Swipe _way;
    private bool _isHeld;

    public void OnPointerPress(Finger finger)
    {
        _isHeld = App.Pointer.Fingers.Count <= 1 && tileGridSystem.IsWaiting;
        _from = finger.Position;
        _way = Swipe.Unclear;
        _ways.Clear();
    }

    /// <summary>Each new direction is a wipe of its own.</summary>
    public void OnPointerDrag(Finger finger)
    {
        Swipe way = Swipes.Read(finger.Position - _from, SurePull);
        if (!_isHeld || way == Swipe.Unclear)
            return;
        _from = finger.Position;
        if (way != _way)
            _ways.Enqueue(_way = way);
    }

    public void OnPointerRelease(Finger finger)
    {
        if (_isHeld && _way == Swipe.Unclear && App.Pointer.Fingers.Count <= 1)
            tileGridSystem.MoveTile(this, Swipes.Read(finger.Position - finger.Start, 0));
        _isHeld = false;
    }

    protected override void EachFrame()
    {
        if (tileGridSystem.IsWaiting && _ways.TryDequeue(out Swipe way))
            tileGridSystem.MoveTile(this, way);
    }

    protected override void Disabled() => _ways.Clear();
}
