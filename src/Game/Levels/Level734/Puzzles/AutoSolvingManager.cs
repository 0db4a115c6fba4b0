using Engine;

namespace Quor_Common.Quor_Level_734;

/// <summary>
/// The puzzle of the four small moons on the front of a trunk. A tap on a moon shows its next phase. Solved when the moons look like the four bitten biscuits
/// on the shelf above them.
/// </summary>
public sealed class AutoSolvingManager : CyclingPieces
{
    private const int ShutterSound = 1;

    [Flag(FlagUse.Written)]
    public string saveString = "";

    /// <summary>Whether the bitten biscuits, which are the clue, have been uncovered. The small moons can't be changed before.</summary>
    public bool CanPlaySolving => solvingManager.CanShowSolvingCanvas;

    protected override string SolvedFlag => saveString;
    protected override bool AcceptsInput => CanPlaySolving && base.AcceptsInput;

    protected override void PlayChangeSound() => AudioManager?.StartPlayingAudio(ShutterSound);

    /// <summary>Tells the frame round the puzzle that it is solved, without a celebration: the trunk's lid opens at once.</summary>
    protected override void NotifyHost() => solvingManager.SolvingAfterAnimationCompletion();
}
