namespace Quor_Common.Quor_Level_732.SG2;

/// <summary>
/// The puzzle of the three dummies. A tap on a dummy's hat, coat or boots changes them. Solved when each dummy wears what the pages of the theatre programme
/// show.
/// </summary>
public sealed class clk_piece : CyclingPieces
{
    /// <summary>Plays sounds by their index. 0: a dummy's clothes change.</summary>
    public AudioManager? audioManager;

    protected override string SolvedFlag => "BG_2_cusSolvingcom";

    protected override void PlayChangeSound() => audioManager?.StartPlayingAudio(0);
}
