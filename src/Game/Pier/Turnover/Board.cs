using System.Numerics;
using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>The tray in the game Turnover, on which tarts lie. The player turns it by a quarter, or flips it so that top and bottom change places.</summary>
public sealed class Board : Component
{
    private const float MaxLean = 7; // Degrees by which the tray follows a finger before it turns.

    public Manager? manager;
    public Node? Axle; // Parent of the tray.
    public Picture? Tray;
    public bool isFlipped;

    private float _angle; // Degrees by which the tray is turned, counter-clockwise on its front. That is clockwise for the player while it is flipped.

    /// <summary>
    /// Turns the tray of Turnover with an animation, and then lets everything on it fall. <see cref="Manager.Turn"/> also counts it as a move.
    /// </summary>
    /// <param name="angle">As the player sees it. 90: counter-clockwise; -90: clockwise.</param>
    public void RotateByAngle(float angle)
    {
        _angle += isFlipped ? -angle : angle;
        Run(RotateOverTime(isFlipped ? 180 : 0, _angle));
    }

    /// <summary>
    /// Flips the tray of Turnover, so that top and bottom change places, and then lets everything on it fall. <see cref="Manager.Flip"/> also counts it as a
    /// move.
    /// </summary>
    public void flipTheBoard()
    {
        isFlipped = !isFlipped;
        Run(RotateOverTime(isFlipped ? 180 : 0, _angle));
    }

    /// <summary>Returns the tray of Turnover to its first position at once. What lies on it stays where it is on the tray.</summary>
    public void resetBoard()
    {
        StopRoutines();
        Axle!.StopTweens();
        Axle!.Turn = 0;
        Node.Turns = Vector3.Zero;
        _angle = 0;
        isFlipped = false;
    }

    /// <summary>Tilts the tray a little, to show where it would turn if the player let go now.</summary>
    /// <param name="push">-1 (clockwise) to 1 (counter-clockwise).</param>
    internal void Lean(float push) => Axle!.Turn = MaxLean * Math.Clamp(push, -1, 1);

    /// <summary>Ends the tilt that <see cref="Lean"/> has given the tray.</summary>
    internal void LetGo() => Axle!.TurnTo(0, 0.15f);

    /// <summary>Moves the tray to a position, and then lets everything on it fall.</summary>
    /// <param name="tip">Degrees by which the tray is flipped in the end: 0 or 180.</param>
    /// <param name="angle">Degrees by which it is turned in the end, counter-clockwise on its front.</param>
    private IEnumerator<Wait?> RotateOverTime(float tip, float angle)
    {
        manager!.isMovingg = true;
        manager.Play(Manager.SwingSound);
        Vector3 from = Node.Turns, to = new(tip, 0, angle);
        var way = new Vector3(ShorterTurn(to.X - from.X), 0, ShorterTurn(to.Z - from.Z));
        for (float time = Time.Delta; time < manager.duration; time += Time.Delta)
        {
            Node.Turns = from + (way * Eased(time / manager.duration));
            yield return null;
        }

        Node.Turns = to;
        manager.triggerFall();
        manager.isMovingg = false;
    }

    /// <summary>Makes a movement begin and end slowly, as the tray looks heavy.</summary>
    /// <param name="part">The part of the time that has passed, 0 to 1. The result is the part of the way.</param>
    private static float Eased(float part) => part * part * (3 - (2 * part));

    /// <summary>Converts a turn by any number of degrees to the shortest one that ends at the same position: -180 to 180.</summary>
    private static float ShorterTurn(float angle) => MathF.IEEERemainder(angle, 360);
}
