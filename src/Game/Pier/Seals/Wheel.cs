using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>A cradle of two planks that meet at a wheel. Whoever touches it may say which plank opens, or push it to that side.</summary>
public sealed class Wheel : Component, IPointerPress, IPointerRelease
{
    private const float HalfWidth = 0.95f, Height = 1.25f; // Of its planks and funnel.
    private const float Push = 0.4f; // A finger that taps trembles less than this.

    public bool canMoveX;
    public Node? rb;
    public Vector2 startPos, endPos;
    public float movingSpeed = WheelWay.UsualSpeed;
    public Gate? Leftgate, Rightgate;
    public Node? SpriteGlow; // With the two arrows.
    public Button? LeftButton, RightButton;
    public Manager? manager;

    private float _pressedAt;
    private float _seconds; // On its way.

    public void OnPointerPress(Finger finger)
    {
        _pressedAt = finger.Position.X;
        manager!.SelectWheel(this);
    }

    public void OnPointerRelease(Finger finger)
    {
        float way = finger.Position.X - _pressedAt;
        Button side = (way < 0 ? LeftButton : RightButton)!;
        if (MathF.Abs(way) > Push && side.Node.IsOn)
            side.OnPointerPress(finger);
    }

    public void openLeftgate() => Open(Leftgate!, Gate.Opening);

    public void openRightgate() => Open(Rightgate!, -Gate.Opening);

    public void resetWheel()
    {
        Leftgate!.resetGate();
        Rightgate!.resetGate();
        _seconds = 0;
    }

    protected override void Started()
    {
        LeftButton!.Node.IsOn = Leftgate!.IsOfUse;
        RightButton!.Node.IsOn = Rightgate!.IsOfUse;
    }

    /// <summary>It goes by the steps of physics, and what lies in it comes along: else it would roll about until it fell out.</summary>
    protected override void EachStep()
    {
        if (!canMoveX)
            return;
        _seconds += Time.Step;
        Vector2 before = rb!.Position;
        rb.Position = Vector2.Lerp(startPos, endPos, WheelWay.PartAfter(_seconds, Vector2.Distance(startPos, endPos), movingSpeed));
        foreach (Ball ball in manager!.allBalls)
        {
            Vector2 within = ball.Node.Position - before;
            if (MathF.Abs(within.X) < HalfWidth && within.Y is > -0.2f and < Height)
                ball.Node.Position += rb.Position - before;
        }
    }

    private static void Open(Gate gate, float degrees)
    {
        gate.open(degrees);
        gate.checkLinkedGates(degrees);
    }
}
