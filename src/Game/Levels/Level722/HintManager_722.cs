namespace Quor_Common.Quor_Level_722;

/// <summary>Two errands run side by side in the mill: hints keep to the one that can go on.</summary>
public sealed class HintManager_722 : NewBaseHintManager
{
    private const int Mill = 1, Pit = 2;

    public override void ShowBGHint()
    {
        if (GetCurrentHintInOrder() is not { } due)
            return; // All is done: there is nothing to sell.
        if (Instead(due.UniqueID) is { } other)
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

    /// <summary>What must be done before the hint that is due.</summary>
    private int? Instead(int due) => (BaseLevelManager.CurrentBGIndex, due) switch
    {
        (Pit, Hint.HangBag) when !IsDone(Hint.Change) => Hint.BackToMill,
        (Pit, Hint.Ladder) when IsDone(Hint.Wheel) && !IsDone(Hint.Drink) => Hint.GiveWater,
        (Mill, Hint.SecondCrust) when IsDone(Hint.FirstCrust) => FirstNotDone(Hint.Resin, Hint.Fire),
        _ => null,
    };
}
