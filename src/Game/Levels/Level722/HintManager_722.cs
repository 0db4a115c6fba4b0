namespace Quor_Common.Quor_Level_722;

/// <summary>
/// Chooses the next hint in level 722. In the mill and its wheel pit, the player can do two things side by side; if the hint that is due in the list can't be
/// followed yet, another one takes its place.
/// </summary>
public sealed class HintManager_722 : NewBaseHintManager
{
    private const int Mill = 1, Pit = 2;

    public override void ShowBGHint()
    {
        if (GetCurrentHintInOrder() is not { } due)
            return; // No hint is left, so none may be sold.
        if (FindEarlierStep(due.UniqueID) is { } other)
            Show(other);
        else
            base.ShowBGHint();
    }

    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.Beans:
                SelectHint(Hint.FlowerBox);
                break;
            case Hint.LayCompass:
                SelectHint(Hint.Ring);
                break;
        }
    }

    /// <summary>Returns the id of the hint for what has to be done before the due one; null if the player can follow that now.</summary>
    /// <param name="due">Id of the hint that is next in the list for the present room.</param>
    private int? FindEarlierStep(int due) => (BaseLevelManager.CurrentBGIndex, due) switch
    {
        (Pit, Hint.HangBag) when !IsDone(Hint.Change) => Hint.BackToMill,
        (Pit, Hint.Ladder) when IsDone(Hint.Wheel) && !IsDone(Hint.Drink) => Hint.GiveWater,
        (Mill, Hint.SecondCrust) when IsDone(Hint.FirstCrust) => FirstNotDone(Hint.Resin, Hint.Fire),
        _ => null,
    };
}
