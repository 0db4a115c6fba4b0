using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>The puzzle of the broken pane: the player fits four pieces of glass into the round hole in the dial of the tower clock.</summary>
public sealed class Manager : FittingBoard
{
    [Flag(FlagUse.Written)]
    public string saveString = "";

    /// <summary>Plays sounds by their index. 0: a piece of glass is picked up; 1: it fits.</summary>
    public AudioManager? audios;

    protected override string SolvedFlag => saveString;

    protected internal override void OnPickedUp() => audios?.StartPlayingAudio(0);

    protected internal override void OnPlaced() => audios?.StartPlayingAudio(1);
}

/// <summary>A piece of glass in the puzzle of the broken pane.</summary>
public sealed class Pieces : FittingPiece;

/// <summary>A point of the round hole, or of a piece of glass. A piece fits where each of its points lies on a free point of the hole.</summary>
public sealed class Points : FittingPoint;
