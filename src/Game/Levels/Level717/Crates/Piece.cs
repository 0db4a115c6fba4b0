using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>A plaster head of the captains' puzzle. A press turns it and its neighbours by a quarter; in the end all must be upright.</summary>
public sealed class Piece : Component, IPointerPress
{
    private const float ToleranceDegrees = 0.1f;

    public Manager manager = null!;

    private float _startTurn;

    public bool IsUpright => Node.Turn is < ToleranceDegrees or > 360 - ToleranceDegrees;

    public void OnPointerPress(Finger finger) => manager.Press(this);

    public void GoToStart() => Node.Turn = _startTurn;

    protected override void Created() => _startTurn = Node.Turn;
}
