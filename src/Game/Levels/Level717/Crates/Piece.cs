using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>A captain in his crate.</summary>
public sealed class Piece : Component, IPointerPress
{
    private const float Slack = 0.1f; // Degrees that nobody sees.

    public Manager manager = null!;

    private float _start;

    public bool IsUpright => Node.Turn is < Slack or > 360 - Slack;

    public void OnPointerPress(Finger finger) => manager.Press(this);

    public void GoToStart() => Node.Turn = _start;

    protected override void Created() => _start = Node.Turn;
}
