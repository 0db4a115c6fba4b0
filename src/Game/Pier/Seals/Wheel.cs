using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>
/// A wheel in Seals at Tea, at which two planks meet. Dumplings come to rest on the planks. A touch selects the wheel, and an arrow appears for each plank
/// that the player can open. A push to one side opens the plank on that side at once.
/// </summary>
public sealed class Wheel : Component, IPointerPress, IPointerRelease
{
    private const float HalfWidth = 0.95f, Height = 1.25f; // Of the space above the planks in which a dumpling moves along with the wheel.
    private const float MinPush = 0.4f; // Units. A finger that moves less is a tap.

    public bool canMoveX; // Whether the wheel moves to and fro.
    public Node? rb; // The object that moves if canMoveX is true.
    public Vector2 startPos, endPos; // The two ends of its way.
    public float movingSpeed = WheelWay.UsualSpeed;
    public Gate? Leftgate, Rightgate;
    public Node? SpriteGlow; // Mark of the selected wheel, with its arrows.
    public Button? LeftButton, RightButton;
    public Manager? manager;

    private float _pressedAt;
    private float _secondsMoved;

    public void OnPointerPress(Finger finger)
    {
        _pressedAt = finger.Position.X;
        manager!.SelectWheel(this);
    }

    public void OnPointerRelease(Finger finger)
    {
        float way = finger.Position.X - _pressedAt;
        Button side = (way < 0 ? LeftButton : RightButton)!;
        if (MathF.Abs(way) > MinPush && side.Node.IsOn && App.Pointer.WasReleased)
            side.OnPointerPress(finger); // WasReleased is false if the touch has ended because another window has opened.
    }

    public void openLeftgate() => Open(Leftgate!, Gate.OpeningAngle);

    public void openRightgate() => Open(Rightgate!, -Gate.OpeningAngle);

    /// <summary>Closes the two planks beside the wheel, without an animation. A wheel that moves to and fro begins again at its own place.</summary>
    public void resetWheel()
    {
        Leftgate!.resetGate();
        Rightgate!.resetGate();
        _secondsMoved = 0;
    }

    protected override void Started()
    {
        LeftButton!.Node.IsOn = Leftgate!.HasEffect;
        RightButton!.Node.IsOn = Rightgate!.HasEffect;
    }

    /// <summary>Moves the wheel on, if it is one that moves, and the dumpling on its planks with it. Otherwise, the dumpling would roll off.</summary>
    protected override void EachStep()
    {
        if (!canMoveX)
            return;
        _secondsMoved += Time.Step;
        Vector2 before = rb!.Position;
        rb.Position = Vector2.Lerp(startPos, endPos, WheelWay.PartAfter(_secondsMoved, Vector2.Distance(startPos, endPos), movingSpeed));
        foreach (Ball ball in manager!.allBalls)
        {
            Vector2 within = ball.Node.Position - before;
            if (MathF.Abs(within.X) < HalfWidth && within.Y is > -0.2f and < Height)
                ball.Node.Position += rb.Position - before;
        }
    }

    /// <summary>Opens a plank, which the code calls a gate, and all planks that hang on the same chain. Rusty ones stay shut.</summary>
    /// <param name="degrees"><see cref="Gate.OpeningAngle"/> for a left plank, its negative for a right one.</param>
    private static void Open(Gate gate, float degrees)
    {
        gate.open(degrees);
        gate.checkLinkedGates(degrees);
    }
}
