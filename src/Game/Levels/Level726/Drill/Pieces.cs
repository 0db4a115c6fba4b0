using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>A stone of the drill. It knows the one stone that comes after it.</summary>
public sealed class Pieces : Component, IPointerPress, IPointerDrag, IPointerRelease
{
    public Manager manager = null!;

    /// <summary>None for the finish, and for stones beside the way.</summary>
    public Pieces? nextPiece;

    public Picture sr = null!;

    /// <summary>Plain.</summary>
    public Art _1 = null!;

    /// <summary>Lit.</summary>
    public Art _2 = null!;

    public bool isStart;
    public bool isFinish;

    // How it swells when it lights up.
    public Vector2 startScale = Vector2.One;
    public Vector2 endScale = new(1.15f);

    public bool isMoving { get; private set; }

    public void OnPointerPress(Finger finger) => manager.Press(this, finger.Position);

    public void OnPointerDrag(Finger finger) => manager.PieceDrag(finger.Position);

    public void OnPointerRelease(Finger finger) => manager.Release();

    public void BtnMove(float seconds)
    {
        if (isMoving)
            return;
        isMoving = true;
        manager.audioManager?.StartPlayingAudio(0);
        Node.ScaleTo(endScale, seconds, Ease.Linear).Then(() => Node.ScaleTo(startScale, seconds, Ease.Linear).Then(() => isMoving = false));
    }

    internal void Light(bool isLit) => sr.Art = isLit ? _2 : _1;
}
