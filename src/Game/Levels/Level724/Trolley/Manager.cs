namespace Quor_Common.Quor_Level_724;

/// <summary>The returns trolley. The player puts cards into its post and sends it off to the gap.</summary>
public sealed class Manager : TrolleyBoard
{
    protected override string SolvedFlag => "puzzle_completed";

    public void PlayBTNClick(TrolleyOrder lever)
    {
        if (!IsTouchable)
            return;
        audioManager?.StartPlayingAudio(1);
        MoveToNextStop();
    }
}
