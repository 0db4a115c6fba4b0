using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>The broken pane of the dial, and its shards.</summary>
public sealed class Manager : FittingBoard
{
    [Flag(FlagUse.Written)] public string saveString = "";

    /// <summary>A shard that is picked up, and one that is placed.</summary>
    public AudioManager? audios;

    protected override string SolvedFlag => saveString;

    protected internal override void OnPickedUp() => audios?.StartPlayingAudio(0);

    protected internal override void OnPlaced() => audios?.StartPlayingAudio(1);
}

/// <summary>A shard of the pane.</summary>
public sealed class Pieces : FittingPiece;

/// <summary>A point of the pane, or of a shard.</summary>
public sealed class Points : FittingPoint;
