using Quor_Common;

namespace Quor.Common.Quor_Level_Yrk_17_Puzzle_01;

/// <summary>A trunk with twelve left shoes in it, and the costumes that want to go in between.</summary>
public sealed class Manager : FittingBoard
{
    /// <summary>0: a costume is picked up; 1: it goes back to its pile; 2: it fits.</summary>
    public AudioManager? audioManager;

    protected override string SolvedFlag => "Puzzlecompleted";

    public void CanPlay(bool value) => IsPaused = !value;

    protected internal override void OnPickedUp() => audioManager?.StartPlayingAudio(0);

    protected internal override void OnPlaced() => audioManager?.StartPlayingAudio(2);

    protected override void OnNotFitting() => audioManager?.StartPlayingAudio(1);
}

/// <summary>A folded costume.</summary>
public sealed class Pieces : FittingPiece;

/// <summary>A place in the trunk, or of a costume.</summary>
public sealed class Points : FittingPoint;
