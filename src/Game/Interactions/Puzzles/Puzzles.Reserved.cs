using Engine;

namespace Quor_Common;

public sealed partial class BaseNumberSolving
{
    public string SolvingName = "";

    public void SOLVE() => AutoSolveSolving();
}

public sealed partial class MiniGameManager
{
    // Only look: nothing is told to anybody.
    public void Debug_OpenMiniGameForTesting() => SetWindow(true);

    public void Debug_CloseMiniGameForTesting() => SetWindow(false);
}

public sealed partial class OrderSolving
{
    /// <summary>The places in <see cref="OrderObjects"/> of what was touched so far.</summary>
    public IReadOnlyList<int> ClickedOrder => _clicked;

    /// <summary>Something lights up; until then nothing else can be touched.</summary>
    public bool IsGlowing => IsMoving;
}

public sealed partial class PuzzleManager
{
    // Only look: nothing is told to anybody.
    public void Debug_OpenPuzzleForTesting() => SetWindow(true);

    public void Debug_ClosePuzzleForTesting() => SetWindow(false);
}

public abstract partial class PuzzleWindow
{
    public Label? CoinText;
}

public sealed partial class SolvingManager
{
    public void SetCanShowSolvingCanvas(bool value) => CanShowSolvingCanvas = value;
}
