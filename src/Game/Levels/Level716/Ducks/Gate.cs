using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>A gate between two places of the duck puzzle. A tap opens or closes it, together with the gates that have ribbons of the same colour.</summary>
public sealed class Gate : Button
{
    public Manager manager = null!;

    /// <summary>The other gates with ribbons of this colour, which open or close together with this one. Set by the scene.</summary>
    public List<Gate> connectedGate = [];

    // The pictures of this gate. If null, those of the puzzle are used.
    public Art? openGate;
    public Art? closeGate;

    private bool _isOpen, _startsOpen;

    public Gate() => Sound = null; // The puzzle plays a sound instead, and only if the gate moves.

    public bool isOpen
    {
        get => _isOpen;
        set
        {
            _isOpen = value;
            Node?.Get<Picture>()?.Art = value ? openGate ?? manager.openGate : closeGate ?? manager.closeGate;
        }
    }

    /// <summary>Whether a tap on this gate opens or closes the given one: it is this gate itself, or has ribbons of the same colour.</summary>
    public bool Moves(Gate gate) => gate == this || connectedGate.Contains(gate);

    /// <summary>Changes this gate and each one with ribbons of the same colour: closed gates open, open ones close.</summary>
    public void Toggle()
    {
        foreach (Gate gate in connectedGate.Prepend(this))
            gate.isOpen = !gate.isOpen;
    }

    public void Shake() => Node.PunchScale(0.25f, 0.08f);

    public void GoToStart() => isOpen = _startsOpen;

    protected override void Created()
    {
        _startsOpen = isOpen;
        GoToStart(); // Shows the right picture. When the scene set isOpen, that wasn't possible yet.
        OnClick.Add(() => manager.Tap(this));
    }
}
