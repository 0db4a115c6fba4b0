using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>A plank that lets go of what lies on it, and closes again. It turns by the steps of physics, as dumplings roll.</summary>
public sealed class Gate : Component
{
    public const float Opening = 45; // Degrees.

    private const int Squeak = 1;

    public bool isLeftGate;
    public bool isLocked;
    public Manager? manager;
    public List<Gate> linkedGates = [];
    public Node? Rust;
    public Node? Knot; // Where a chain is tied.

    private Phase _phase;
    private float _angle, _goal, _wait;

    private enum Phase
    {
        Closed,
        Opening,
        Open,
        Closing,
    }

    /// <summary>A rusty one may still pull others.</summary>
    public bool IsOfUse => !isLocked || linkedGates.Count > 0;

    public void open(float degrees)
    {
        if (isLocked)
            return;
        manager!.mainManager!.audioManager?.StartPlayingAudio(Squeak);
        manager.isMoving = true;
        _goal = _angle + degrees;
        _phase = Phase.Opening;
    }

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
        _goal = 0;
        _phase = Phase.Closing;
    }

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
                _wait = manager!.gateWaitingTime;
                break;
            case Phase.Open when (_wait -= Time.Step) <= 0:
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

    /// <returns>Whether it has arrived.</returns>
    private bool Turn()
    {
        float most = manager!.movingSpeed * Time.Step;
        _angle += Math.Clamp(_goal - _angle, -most, most);
        Node.Turn = _angle;
        return _angle == _goal;
    }
}
