namespace Quor_Common.Quor_Level_725;

/// <summary>
/// A parrot has eaten Act Two and says it only when the company's bell rings: past a pelican, past a temple full of traps, up into a net loft.
/// What brings the story back is in LevelManager_725.Story.cs, the cut-scenes are in LevelManager_725.Cutscenes.cs.
/// </summary>
public sealed partial class LevelManager_725 : LevelScript
{
    private const float PhoneSeconds = 0.5f;
    private const int Mended = 1, FlyAway = 1; // Second steps of the net and the parrot.

    /// <summary>The balance throws it to Bea.</summary>
    public void BG1_AutoCollectthePendent() => BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.Pendant);

    public void BG1_PuzzleHasCompleted() => OpenCloseUpAndPlay(View.Net, Part.Net, Mended);

    public void BG1_FishHasDropped() => OpenCloseUpAndPlay(View.Pelican, Part.Burp);

    /// <summary>Nobody stays seated after that.</summary>
    public void BG1_ParrotFlyAway() => PlayInRoom(Part.Parrot, FlyAway);

    public void BG2_SpearRunnigAnim() => PlayInRoom(Part.Spear);

    public void BG2_StoneRunnigAnim() => PlayInRoom(Part.Stone);

    public void BG2_DoorOpenAnim() => PlayInRoom(Part.Door);

    public void BG3_SolvingHasCompleted() => OpenCloseUpAndPlay(View.Box, Part.Box);

    public void BG3_KeyDropped() => PlayInRoom(Part.Key);

    /// <summary>The temple lies flat.</summary>
    public void TaskHasCompleted() => Later(PhoneSeconds, callaterfirsttask);

    /// <summary>The bell has rung.</summary>
    public void TaskHasCompleted2()
    {
        SaveFlag("TaskHasCompleted2");
        Later(PhoneSeconds, callatersecondtask);
    }

    public void callaterfirsttask() => EndTask(0, 1);

    public void callatersecondtask() => EndTask(1, -1);

    private void PlayInRoom(int animation, int step = 0)
    {
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(animation, step);
    }
}
