using Engine;

namespace Quor_Common;

public sealed partial class BaseNumberSolving
{
    public string SolvingName = "";

    public void SOLVE() => AutoSolveSolving();
}

public sealed partial class MiniGameManager
{
    // These only show or hide the window. No event is raised.
    public void Debug_OpenMiniGameForTesting() => SetWindow(true);

    public void Debug_CloseMiniGameForTesting() => SetWindow(false);
}

public sealed partial class OrderSolving
{
    /// <summary>The things that were touched so far, as indices in <see cref="OrderObjects"/>.</summary>
    public IReadOnlyList<int> ClickedOrder => _clicked;

    /// <summary>Whether a thing is lighting up.</summary>
    public bool IsGlowing => IsMoving;
}

public sealed partial class PuzzleManager
{
    // These only show or hide the window. No event is raised.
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
