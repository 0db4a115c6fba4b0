using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>The round board. It turns by one place at a time, and what lies on it rights itself afterwards.</summary>
public sealed class RotateParent : Component
{
    private const float Place = 45;
    private const float TurnSeconds = 1;
    private const float RightingSeconds = 0.2f;

    public SolvManager sm = null!;

    private Tween? _turn;

    public bool isRotating => _turn is { IsRunning: true };

    public void RotateThisUI() => Turn(Place);

    public void ReverseRotateThisUI() => Turn(-Place);

    /// <summary>Whoever needs the board still gets it where it was going.</summary>
    public void FinishTurn() => _turn?.Finish();

    private void Turn(float degrees)
    {
        if (isRotating || !sm.CanMove)
            return;
        sm.TellTurn(degrees);
        _turn = Node.TurnTo(Node.Turn + degrees, TurnSeconds, Ease.OutBack).Then(RightAll);
    }

    private void RightAll()
    {
        foreach (Node child in Node.Children)
            child.TurnTo(-Node.Turn, RightingSeconds, Ease.OutBack);
    }
}
