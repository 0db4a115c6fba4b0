using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>
/// A painted stone, over which the player draws a path. Passes all touches on to its puzzle (<see cref="Manager"/>), which decides what they do.
/// </summary>
public sealed class Pieces : Component, IPointerPress, IPointerDrag, IPointerRelease
{
    private const float ShakeSeconds = 0.6f, ShakeDegrees = 20;

    public Manager manager = null!;

    /// <summary>The stone that must come after this one. Null for the last stone, and for stones beside the right path.</summary>
    public Pieces? nextPiece;

    /// <summary>Draws this stone, dark or shining.</summary>
    public Picture sr = null!;

    /// <summary>This stone's picture while it is dark.</summary>
    public Art _1 = null!;

    /// <summary>This stone's picture while it shines: the player's path crosses it, or the puzzle was skipped or solved at an earlier visit.</summary>
    public Art _2 = null!;

    public bool isStart;
    public bool isFinish;

    // The stone's usual scale, and the one to which BtnMove enlarges it.
    public Vector2 startScale = Vector2.One;
    public Vector2 endScale = new(1.15f);

    /// <summary>Whether this stone is growing or shrinking, after <see cref="BtnMove"/>.</summary>
    public bool isMoving { get; private set; }

    public void OnPointerPress(Finger finger) => manager.Press(this, finger.Position);

    public void OnPointerDrag(Finger finger) => manager.PieceDrag(finger.Position);

    public void OnPointerRelease(Finger finger) => manager.Release();

    /// <summary>Enlarges this stone for a moment, with a sound. Does nothing while that is running.</summary>
    /// <param name="seconds">How long it grows, and then again how long it shrinks.</param>
    public void BtnMove(float seconds)
    {
        if (isMoving)
            return;
        isMoving = true;
        manager.audioManager?.StartPlayingAudio(0);
        Node.ScaleTo(endScale, seconds, Ease.Linear).Then(() => Node.ScaleTo(startScale, seconds, Ease.Linear).Then(() => isMoving = false));
    }

    /// <summary>Shakes this stone, with a sound. Called when the player's path comes to it, but has to go on at another one.</summary>
    internal void Shake()
    {
        manager.audioManager?.StartPlayingAudio(1);
        Node.ShakeTurn(ShakeSeconds, ShakeDegrees);
    }

    internal void Light(bool isLit) => sr.Art = isLit ? _2 : _1;
}
