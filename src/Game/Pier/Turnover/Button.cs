using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor.ExtraPuzzle_2;

/// <summary>Turns or flips the tray, for those who would rather not push it.</summary>
public sealed class Button : Component, IPointerClick
{
    public Manager? manager;
    public float angle; // Degrees, counter-clockwise.
    public bool wantToFlip;

    private Vector2 _startScale;

    public void OnPointerClick(Finger finger)
    {
        if (!manager!.CanMove)
        {
            Node.Child("Face")?.Get<TouchFeedback>()?.ShowRefused();
            return;
        }

        Node.ScaleTo(1, 0.1f).Then(() => Node.ScaleTo(_startScale, 0.1f));
        if (wantToFlip)
            manager.Flip();
        else
            manager.Turn(angle);
    }

    protected override void Started() => _startScale = Node.Scale;
}
