using Quor_Common;

namespace Quor.Common.Quor_Level_Yrk_17_Puzzle_01;

/// <summary>The puzzle of the trunk: the player fits seven folded costumes into a trunk, between the shoes that are in it already.</summary>
public sealed class Manager : FittingBoard
{
    /// <summary>Plays sounds by their index. 0: a costume is picked up; 1: it goes back to its pile; 2: it fits.</summary>
    public AudioManager? audioManager;

    protected override string SolvedFlag => "Puzzlecompleted";

    /// <summary>Continues the puzzle, or pauses it.</summary>
    /// <param name="value">False pauses it.</param>
    public void CanPlay(bool value) => IsPaused = !value;

    protected internal override void OnPickedUp() => audioManager?.StartPlayingAudio(0);

    protected internal override void OnPlaced() => audioManager?.StartPlayingAudio(2);

    protected override void OnNotFitting() => audioManager?.StartPlayingAudio(1);
}

/// <summary>A folded costume in the puzzle of the trunk.</summary>
public sealed class Pieces : FittingPiece;

/// <summary>A point of the trunk, or of a costume. A costume fits where each of its points lies on a free point of the trunk.</summary>
public sealed class Points : FittingPoint;
