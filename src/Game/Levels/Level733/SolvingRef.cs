using Engine;

namespace Quor_Common.Quor_Level_733;

/// <summary>Lies in a lock's close-up: who has seen the clue elsewhere finds the lock's helps there at once.</summary>
public sealed class SolvingRef : Component
{
    private const float Delay = 0.1f;

    public SolvingManager SolvingManager = null!;
    public BaseNumberSolving baseNumberSolving = null!;

    protected override void Enabled()
    {
        if (baseNumberSolving is { IsAllCluesViewed: true, IsCompleted: false })
            Later(Delay, callater);
    }

    private void callater()
    {
        SolvingManager.CanShowSolvingCanvas = true;
        SolvingManager.SolvingButtonPanel?.Show();
    }
}
