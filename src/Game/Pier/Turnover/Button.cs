using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor.ExtraPuzzle_2;

/// <summary>A button that turns or flips the tray in Turnover. The player can also push the tray itself.</summary>
public sealed class Button : Component, IPointerClick
{
    public Manager? manager;
    public float angle; // Degrees by which the tray turns, counter-clockwise.
    public bool wantToFlip; // Whether the button flips the tray and doesn't turn it.

    private const float AlphaWhileBlocked = 0.4f, AlphaPerSecond = 4; // The button fades while the tray can't be moved, but not if that lasts only a moment.

    private Vector2 _startScale;

    public TurnoverMove Move => wantToFlip ? TurnoverMove.Flip : angle > 0 ? TurnoverMove.Left : TurnoverMove.Right;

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

    protected override void EachFrame()
    {
        float alpha = manager!.CanMove ? 1 : AlphaWhileBlocked, step = AlphaPerSecond * Time.Delta;
        Node.Alpha = Math.Clamp(alpha, Node.Alpha - step, Node.Alpha + step);
    }
}
