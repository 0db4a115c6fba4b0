using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>A cradle of two planks that meet at a wheel. Whoever touches it may say which plank opens, or push it to that side.</summary>
public sealed class Wheel : Component, IPointerPress, IPointerRelease
{
    private const float Push = 0.4f; // A finger that taps trembles less than this.
    private const float Rest = 0.5f; // Seconds at both ends of its way.

    public bool canMoveX;
    public Node? rb;
    public Vector2 startPos, endPos;
    public float movingSpeed = 1; // Units per second.
    public Gate? Leftgate, Rightgate;
    public Node? SpriteGlow; // With the two arrows.
    public Button? LeftButton, RightButton;
    public Manager? manager;

    private float _pressedAt;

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
    }

    protected override void Started()
    {
        LeftButton!.Node.IsOn = Leftgate!.IsOfUse;
        RightButton!.Node.IsOn = Rightgate!.IsOfUse;
    }

    protected override void Enabled()
    {
        if (canMoveX)
            Run(Move());
    }

    private static void Open(Gate gate, float degrees)
    {
        gate.open(degrees);
        gate.checkLinkedGates(degrees);
    }

    private IEnumerator<Wait?> Move()
    {
        float seconds = Vector2.Distance(startPos, endPos) / movingSpeed;
        while (true)
        {
            yield return rb!.MoveTo(endPos, seconds, Ease.Linear);
            yield return Wait.Seconds(Rest);
            yield return rb!.MoveTo(startPos, seconds, Ease.Linear);
            yield return Wait.Seconds(Rest);
        }
    }
}
