namespace Quor_Common;

public sealed partial class HiddenGameManager
{
    private const float MoveSeconds = 2;

    /// <summary>Takes what was found, with time for its panel to say goodbye.</summary>
    public void ShowAllObjectMoveAnimation() => Take(MoveSeconds);

    public void Debug_OpenHiddenGameForTesting() => SetWindow(true);

    public void Debug_CloseHiddenGameForTesting() => SetWindow(false);

    public void OnHiddenObjectCollected(int index)
    {
        if (HiddenGameObjects.ElementAtOrDefault(index) is { } found)
            Collect(found);
    }

    public void HiddenGameReset()
    {
        HideHintGameObject();
        CurrentCount = 0;
        CurrentSplit = 0;
        IsSkipped = _isTaken = false;
        HiddenGameSplits.ForEach(split => split.collectCount = 0);
        foreach (HiddenGameObjects thing in HiddenGameObjects)
        {
            thing.HiddenGameObject?.Show();
            thing.SlotGameObject?.Hide();
            thing.LookFor(!HasSplits);
        }

        LookForSplit();
    }

    /// <summary>Brings back what was found at an earlier visit.</summary>
    public void LoadOnObjectCollected(int index)
    {
        if (HiddenGameObjects.ElementAtOrDefault(index) is not { } found)
            return;
        found.PutIntoSlot();
        CurrentCount++;
    }
}
