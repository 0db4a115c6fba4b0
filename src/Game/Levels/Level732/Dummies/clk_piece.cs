namespace Quor_Common.Quor_Level_732.SG2;

/// <summary>Three dummies: hat, coat and boots of each.</summary>
public sealed class clk_piece : CyclingPieces
{
    /// <summary>0: cloth.</summary>
    public AudioManager? audioManager;

    protected override string SolvedFlag => "BG_2_cusSolvingcom";

    protected override void PlayChangeSound() => audioManager?.StartPlayingAudio(0);
}
