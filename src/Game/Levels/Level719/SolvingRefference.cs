using Engine;

namespace Quor_Common.Quor_Level_719;

/// <summary>Lies in a lock's close-up: who has seen the clue elsewhere finds the lock's helps there at once.</summary>
public sealed class SolvingRefference : Component
{
    private const float Delay = 0.05f;

    public SolvingManager solvingManager = null!;
    public BaseNumberSolving baseNumberSolving = null!;

    protected override void Enabled()
    {
        if (baseNumberSolving is { IsAllCluesViewed: true, IsCompleted: false })
            Later(Delay, ShowHelps);
    }

    private void ShowHelps()
    {
        solvingManager.CanShowSolvingCanvas = true;
        solvingManager.SolvingButtonPanel?.Show();
    }
}
