using Engine;

namespace Quor_Common.Quor_Level_734;

/// <summary>The trunk's four little moons.</summary>
public sealed class AutoSolvingManager : CyclingPieces
{
    private const int Shutter = 1;

    [Flag(FlagUse.Written)] public string saveString = "";

    /// <summary>The biscuits have come to light.</summary>
    public bool CanPlaySolving => solvingManager.CanShowSolvingCanvas;

    protected override string SolvedFlag => saveString;
    protected override bool AcceptsInput => CanPlaySolving && base.AcceptsInput;

    protected override void PlayChangeSound() => AudioManager?.StartPlayingAudio(Shutter);

    /// <summary>No applause: the lid opens by itself.</summary>
    protected override void NotifyHost() => solvingManager.SolvingAfterAnimationCompletion();
}
