using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>The round board of the fruit puzzle. Two buttons turn it by an eighth of a turn; afterwards, the fruit on it turn upright again.</summary>
public sealed class RotateParent : Component
{
    private const float StepDegrees = 45;
    private const float TurnSeconds = 1;
    private const float UprightSeconds = 0.2f;

    public SolvManager sm = null!;

    private Tween? _turn;

    public bool isRotating => _turn is { IsRunning: true };

    /// <summary>Turns the round board of the fruit puzzle anticlockwise by an eighth of a turn. While a fruit rolls, this is put off.</summary>
    public void RotateThisUI() => Turn(StepDegrees);

    /// <summary>Turns the round board of the fruit puzzle clockwise by an eighth of a turn. While a fruit rolls, this is put off.</summary>
    public void ReverseRotateThisUI() => Turn(-StepDegrees);

    /// <summary>Ends a running turn at once; the board is then where it was turning to.</summary>
    public void FinishTurn() => _turn?.Finish();

    private void Turn(float degrees)
    {
        if (!sm.AcceptsTouch(() => Turn(degrees)) || !sm.CanMove)
            return;
        FinishTurn();
        sm.OnTurnStarted(degrees);
        _turn = Node.TurnTo(Node.Turn + degrees, TurnSeconds, Ease.OutBack).Then(TurnFruitUpright);
    }

    private void TurnFruitUpright()
    {
        foreach (Node child in Node.Children)
            child.TurnTo(-Node.Turn, UprightSeconds, Ease.OutBack);
    }
}
