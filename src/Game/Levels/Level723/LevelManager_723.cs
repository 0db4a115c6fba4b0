using Engine;

namespace Quor_Common.Quor_Level_723;

/// <summary>
/// Dame Perpetua wants to be seen entering, and then to die properly. What brings the story back is in LevelManager_723.Story.cs.
/// </summary>
public sealed partial class LevelManager_723 : LevelScript
{
    private const int Opening = 0, Ending = 0; // They share a cover.
    private const int Statues = 2, Halves = 2;
    private const int RightHalf = 1;
    private const float SecondsToPhone = 0.5f, SecondsToView = 0.5f;

    public BaseCutsceneManager baseCutsceneManager = null!;

    /// <summary>Holds the buttons that skip the first and the last cut-scene.</summary>
    public Node Skipbtn = null!;

    /// <summary>Leads close to the door, once she would come out of it.</summary>
    public Node shotdoor = null!;

    /// <summary>The card that tells what she is waiting for.</summary>
    public Node doortext = null!;

    // The mirror's frame in the tray, with a half of its glass, or both.
    public Art? LeftHalfIn, RightHalfIn, BothIn;

    public bool IsStartingCutscenePlayed { get; private set; }

    /// <summary>The first cut-scene was seen or skipped.</summary>
    public bool IsEndCutscne { get; private set; }

    /// <summary>How many leading men kneel beside the door.</summary>
    public int statue { get; private set; }

    /// <summary>How far the mirror has come: its first half is in, it is whole and taken.</summary>
    public int innerfalse { get; private set; }

    public void BG2Drags([Flag(FlagUse.Written)] string place)
    {
        SaveFlag(place);
        statue++;
        if (statue == Statues)
            SaveFlag("bg1stauedropped");
    }

    public void statueChangeAnimation()
    {
        if (statue != Statues)
            return;
        shotdoor.IsOn = !IsPlayed(Part.Entrance); // Afterwards it would lie over the way to the pool.
        doortext.Hide();
    }

    public void BG2Dragsdjdjdjjdjdjdjjdjdj([Flag(FlagUse.Written)] string step)
    {
        SaveFlag(step);
        innerfalse++;
        if (innerfalse == Halves)
            SaveFlag("innerdrooped");
    }

    /// <summary>What lies in the tray looks as it does in the panel.</summary>
    public void ShowInTray()
    {
        bool hasLeft = IsPlayed(Part.Mirror), hasRight = IsPlayed(Part.Mirror, RightHalf);
        if ((hasLeft || hasRight) && BaseLevelManager.InventoryObjectManager?.FindInventoryObject(Thing.Broken) is { InventorySlot: { CurrentCount: > 0 } slot })
            slot.ChangeLook(!hasRight ? LeftHalfIn : hasLeft ? BothIn : RightHalfIn);
    }

    /// <summary>The frame went with the mirror.</summary>
    public void innerfalsingggg()
    {
        if (innerfalse == Halves)
            BaseLevelManager.InventoryObjectManager?.RemoveInventoryObject(Thing.Broken, 0, false);
    }

    public void ShowTaskOneHasCompleted() => Later(SecondsToPhone, TaskoneCompleted);

    public void TaskoneCompleted() => EndTask(0, 1);

    public void ShowTasktwoHasCompleted2() => Later(SecondsToPhone, TasktwoCompleted);

    public void TasktwoCompleted() => EndTask(1, -1);

    public void BG1numbnersolvingcompleted()
    {
        OpenCloseUpAndPlay(View.Pavilion, Part.Pavilion);
        CompleteHints(Hint.PavilionLock);
    }

    public void BG2numbnersolvingcompleted()
    {
        AllowPlay(Part.Gowns);
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.Gowns, false);
        CompleteHints(Hint.WardrobeLock);
    }

    public void onpuzzlecompleted()
    {
        OpenCloseUpAndPlay(View.Box, Part.Box);
        CompleteHints(Hint.Dancers);
    }

    /// <summary>Somebody has applauded.</summary>
    public void bg2door()
    {
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.Entrance);
    }

    public void FistCutscnehasEnded()
    {
        SaveFlag("CutsnceOneHasEnded");
        LeaveCutscene(Opening, Skipbtn);
        BaseLevelManager.TaskManager?.JustShowTask();
        IsEndCutscne = true;
    }

    public void EndCutscne() => PlayEnding(Ending, "0", Skipbtn);

    public void bg1openzoomshot() => LookAt(View.Anemone, Part.Anemone, Hint.Anemone);

    public void bg1openzoomshot2() => LookAt(View.Clam, Part.Clam, Hint.Clam);

    protected override void Begin()
    {
        ShowInTray();
        TakeMirror();
        if (IsStartingCutscenePlayed)
            return;
        baseCutsceneManager.PlayDialogueNew(0);
        IsStartingCutscenePlayed = true;
    }

    /// <summary>Whoever left as soon as both halves were in has a mirror now, not a frame.</summary>
    private void TakeMirror()
    {
        if (!IsPlayed(Part.Mirror) || !IsPlayed(Part.Mirror, RightHalf)
            || BaseLevelManager.InventoryObjectManager?.FindInventoryObjectCollectable(Thing.Mirror, 0) is not { IsCollected: false })
        {
            return;
        }

        AddProgress();
        Give(Thing.Mirror);
    }

    private void LookAt(int view, int part, int hint)
    {
        if (IsPlayed(part))
            return;
        SelectHint(hint);
        BaseLevelManager.ZoomShotManager?.OpenNewZoomShot(view, SecondsToView);
    }
}
