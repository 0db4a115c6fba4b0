namespace Quor_Common.Quor_Level_724;

/// <summary>
/// The puzzle with the library's trolley: the player puts up to six cards with directions into slots, and then sends the trolley over the rails to the last
/// shelf. A card can be worth several steps.
/// </summary>
public sealed class Manager : TrolleyBoard
{
    protected override string SolvedFlag => "puzzle_completed";

    /// <summary>Sends off the trolley. Called when the player presses the lever.</summary>
    /// <param name="lever">The lever. Not used, but passed by each <see cref="TrolleyOrder.myEvent"/>.</param>
    public void PlayBTNClick(TrolleyOrder lever)
    {
        if (!IsTouchable)
            return;
        audioManager?.StartPlayingAudio(1);
        MoveToNextStop();
    }
}
