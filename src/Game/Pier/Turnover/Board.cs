using System.Numerics;
using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>The tray. It turns on its axle, and can be flipped about its width.</summary>
public sealed class Board : Component
{
    private const float MostLean = 7; // Degrees, while it is only pushed.

    public Manager? manager;
    public Node? Axle; // What the tray hangs on leans with the finger.
    public Picture? Tray;
    public bool isFlipped;

    private float _angle; // In its own plane.

    /// <param name="angle">Degrees, counter-clockwise on the screen, flipped or not.</param>
    public void RotateByAngle(float angle)
    {
        _angle += isFlipped ? -angle : angle;
        Run(RotateOverTime(isFlipped ? 180 : 0, _angle));
    }

    public void flipTheBoard()
    {
        isFlipped = !isFlipped;
        Run(RotateOverTime(isFlipped ? 180 : 0, _angle));
    }

    public void resetBoard()
    {
        StopRoutines();
        Axle!.StopTweens();
        Axle!.Turn = 0;
        Node.Turns = Vector3.Zero;
        _angle = 0;
        isFlipped = false;
    }

    /// <summary>Gives way a little under a finger that pushes it.</summary>
    /// <param name="push">-1 to 1; positive is counter-clockwise.</param>
    internal void Lean(float push) => Axle!.Turn = MostLean * Math.Clamp(push, -1, 1);

    internal void LetGo() => Axle!.TurnTo(0, 0.15f);

    private IEnumerator<Wait?> RotateOverTime(float tip, float angle)
    {
        manager!.isMovingg = true;
        manager.Play(Manager.SwingSound);
        Vector3 from = Node.Turns, to = new(tip, 0, angle);
        var way = new Vector3(Shorter(to.X - from.X), 0, Shorter(to.Z - from.Z));
        for (float time = Time.Delta; time < manager.duration; time += Time.Delta)
        {
            Node.Turns = from + (way * Swing(time / manager.duration));
            yield return null;
        }

        Node.Turns = to;
        manager.triggerFall();
        manager.isMovingg = false;
    }

    /// <summary>It is heavy: it sets off slowly and comes to rest softly.</summary>
    private static float Swing(float part) => part * part * (3 - (2 * part));

    private static float Shorter(float angle) => MathF.IEEERemainder(angle, 360);
}
