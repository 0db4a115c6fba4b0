using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>A gate between two places. Ribbons of one colour tie it to others, which then move with it.</summary>
public sealed class Gate : Button
{
    public Manager manager = null!;

    public List<Gate> connectedGate = [];

    // Its own pictures, or else those of the board.
    public Art? openGate;
    public Art? closeGate;

    private bool _isOpen, _startsOpen;
    private Tween? _rattle;

    public Gate() => Sound = null; // The board makes the sound, and only if the gate moves.

    public bool isOpen
    {
        get => _isOpen;
        set
        {
            _isOpen = value;
            Node?.Get<Picture>()?.Art = value ? openGate ?? manager.openGate : closeGate ?? manager.closeGate;
        }
    }

    /// <summary>A touch moves that gate too, or it is this one.</summary>
    public bool IsTiedTo(Gate gate) => gate == this || connectedGate.Contains(gate);

    /// <summary>With all that hang on its ribbon.</summary>
    public void Flip()
    {
        foreach (Gate gate in connectedGate.Prepend(this))
            gate.isOpen = !gate.isOpen;
    }

    public void Rattle()
    {
        _rattle?.Finish();
        _rattle = Node.PunchScale(0.25f, 0.08f);
    }

    public void GoToStart() => isOpen = _startsOpen;

    protected override void Created()
    {
        _startsOpen = isOpen;
        GoToStart(); // Only now has it a picture.
        OnClick.Add(() => manager.Tap(this));
    }
}
