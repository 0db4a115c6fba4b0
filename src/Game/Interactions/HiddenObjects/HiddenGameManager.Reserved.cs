namespace Quor_Common;

public sealed partial class HiddenGameManager
{
    private const float AnimationSeconds = 2;

    /// <summary>Same as <see cref="ShowDirectCollect"/>, but leaves two seconds for an animation before the game ends.</summary>
    public void ShowAllObjectMoveAnimation() => FinishAfter(AnimationSeconds);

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
        IsSkipped = _isFinished = false;
        HiddenGameSplits.ForEach(split => split.collectCount = 0);
        foreach (HiddenGameObjects thing in HiddenGameObjects)
        {
            thing.HiddenGameObject?.Show();
            thing.SlotGameObject?.Hide();
            thing.SetWanted(!HasSplits);
        }

        StartCurrentGroup();
    }

    /// <summary>Restores a thing that was found at an earlier visit. For games without groups.</summary>
    /// <param name="index">Index in <see cref="HiddenGameObjects"/>.</param>
    public void LoadOnObjectCollected(int index)
    {
        if (HiddenGameObjects.ElementAtOrDefault(index) is not { } found)
            return;
        found.PutIntoSlot();
        CurrentCount++;
    }
}
