using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>
/// A plank beside a wheel in Seals at Tea. When it opens, the dumpling that lies on it rolls down; soon after, it closes by itself. It turns in the
/// steps of the physics, so that dumplings roll in the same way at every frame rate.
/// </summary>
public sealed class Gate : Component
{
    public const float OpeningAngle = 45; // Degrees by which an open plank is turned: a left one by this, a right one by -45.

    private const int OpenSound = 1;

    public bool isLeftGate;
    public bool isLocked; // Whether the plank is rusty, and never opens.
    public Manager? manager;
    public List<Gate> linkedGates = []; // Planks that are joined with this one by a chain, and open with it.
    public Node? Rust; // Shown on a rusty plank.
    public Node? Knot; // Ring to which the chain is tied. Hidden without a chain.

    private Phase _phase;
    private float _angle, _targetAngle, _openSecondsLeft;

    private enum Phase
    {
        Closed,
        Opening,
        Open,
        Closing,
    }

    /// <summary>Whether it is of any use to open this plank. A rusty one doesn't move, but still opens those that are chained to it.</summary>
    public bool HasEffect => !isLocked || linkedGates.Count > 0;

    /// <summary>Opens this plank alone, unless it is rusty. <see cref="checkLinkedGates"/> opens those that are chained to it.</summary>
    /// <param name="degrees"><see cref="OpeningAngle"/> for a left plank, its negative for a right one.</param>
    public void open(float degrees)
    {
        if (isLocked)
            return;
        manager!.mainManager!.audioManager?.StartPlayingAudio(OpenSound);
        manager.isMoving = true;
        _targetAngle = _angle + degrees;
        _phase = Phase.Opening;
    }

    /// <summary>Opens all planks that are chained to this one, but not this one itself. They must lie on the same side of their wheels.</summary>
    /// <param name="degrees"><see cref="OpeningAngle"/> for left planks, its negative for right ones.</param>
    public void checkLinkedGates(float degrees)
    {
        foreach (Gate gate in linkedGates)
            gate.open(degrees);
    }

    public void close()
    {
        if (_phase == Phase.Closed)
            return;
        manager!.isMoving = true;
        _targetAngle = 0;
        _phase = Phase.Closing;
    }

    /// <summary>Closes the plank at once.</summary>
    public void resetGate()
    {
        _phase = Phase.Closed;
        Node.Turn = _angle = 0;
    }

    protected override void EachStep()
    {
        switch (_phase)
        {
            case Phase.Opening when Turn():
                _phase = Phase.Open;
                _openSecondsLeft = manager!.gateWaitingTime;
                break;
            case Phase.Open when (_openSecondsLeft -= Time.Step) <= 0:
                close();
                foreach (Gate gate in linkedGates)
                    gate.close();
                break;
            case Phase.Closing when Turn():
                _phase = Phase.Closed;
                manager!.isMoving = false;
                break;
        }
    }

    /// <summary>Turns the plank on, as far as it gets in one step of the physics.</summary>
    /// <returns>Whether it has reached the angle that it turns to.</returns>
    private bool Turn()
    {
        float most = manager!.movingSpeed * Time.Step;
        _angle += Math.Clamp(_targetAngle - _angle, -most, most);
        Node.Turn = _angle;
        return _angle == _targetAngle;
    }
}
