namespace Quor_Common;

/// <summary>
/// What a tap on a piece does in a puzzle in which two pieces change places (<see cref="LevelPuzzle.ReadTap"/>). <see cref="TapToMove"/> follows the same rule.
/// </summary>
internal enum SwapTap
{
    /// <summary>The piece is chosen now: none was chosen before, or the piece can't change places with that one.</summary>
    Choose,

    /// <summary>The piece was chosen already, and isn't any more.</summary>
    Undo,

    /// <summary>The piece changes places with the one that was chosen.</summary>
    Swap,
}
