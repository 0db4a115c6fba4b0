using Engine;

namespace Quor_Common.Quor_Level_729;

/// <summary>
/// A wolf in two halves that don't speak to each other. They are hooked together, woken, and die one after the other.
/// What brings the level back is in LevelManager_729.Story.cs.
/// </summary>
public sealed partial class LevelManager_729 : LevelScript
{
    private const int Opening = 0, Ending = 2; // Cut-scenes. Between them, the wolf dies.
    private const int HalvesTalk = 1;
    private const int Waking = 1, Dying = 2; // Steps of the wolf. For the second, a cut-scene stands.
    private const int Laying = 3; // The hoist's step with the chain.
    private const float PauseBeforePhone = 1, PauseBeforeTalk = 0.6f;

    public Node MiddleCutscene = null!;

    /// <summary>What the death leaves behind.</summary>
    public Node dead = null!;

    /// <summary>The halves in the middle of the yard.</summary>
    public Node alive = null!;

    /// <summary>What falls from the lining.</summary>
    public Node PendantColect_B = null!;

    public Node chain = null!;
    public Node wOLF = null!;

    /// <summary>Opens the close-up of the whole wolf.</summary>
    public Node WolfZoom = null!;

    /// <summary>The star lamps.</summary>
    public PuzzleManager puzzleManager = null!;

    public BaseCutsceneManager baseCutsceneManager = null!;
    public Node cutsceneSkip = null!;

    public bool IsChain1 { get; private set; }
    public bool Ischain2 { get; private set; }
    public bool polystar1 { get; private set; }
    public bool polystar2 { get; private set; }

    public void startingcutsceneEnd()
    {
        LeaveCutscene(Opening, cutsceneSkip);
        SaveFlag("startingcutsceneEnd");
        BaseLevelManager.TaskManager?.JustShowTask();
    }

    public void Skipcutscene() => SkipCutscene(startingcutsceneEnd);

    /// <summary>The gate opens to its salute.</summary>
    public void cannotHaShooted()
    {
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.Salute);
    }

    public void Bg2solvingComplete() => OpenCloseUpAndPlay(View.Poster, Part.Cupboard);

    public void Chaincollect() => BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.Chain);

    public void IsChain1Connect()
    {
        IsChain1 = true;
        SaveFlag("IsChain1_1");
        ChainConnect();
    }

    public void IsChain2Connect()
    {
        Ischain2 = true;
        SaveFlag("IsChain1_2");
        ChainConnect();
    }

    /// <summary>Both halves are hooked: there is a wolf.</summary>
    public void ChainConnect()
    {
        if (!IsChain1 || !Ischain2)
            return;
        WolfZoom.Show();
        BaseLevelManager.AnimationManager?.SetCanClick(Part.Wolf);
    }

    public void polystar1collect()
    {
        polystar1 = true;
        SaveFlag("polystar1_1");
        LayChain();
    }

    public void polystar2collect2()
    {
        polystar2 = true;
        SaveFlag("polystar2_1");
        LayChain();
    }

    public void MiddleCutsceneHaStart()
    {
        MiddleCutscene.Show();
        SaveFlag("MiddleCutsceneHaStart");
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
    }

    /// <summary>The clip's last moment. What it calls hides the clip itself, so all of it comes by one call.</summary>
    public void MiddleCutsceneHasEnd()
    {
        SaveFlag("ChainCollect");
        SaveFlag("task1_1");
        SaveFlag("IsTask_1");
        SaveFlag("MiddleCutsceneHasEnd");
        SaveFlag("MiddleCutscenEnd");
        Chaincollect();
        showtask1Completed();
        LayDead();
    }

    public void WolfWakeup() => OpenCloseUpAndPlay(View.Wolf, Part.Wolf, Waking);

    public void Drumdrag() => AllowDrop(Part.Drum);

    public void Bg3knifefix()
    {
        SelectHint(Hint.Target);
        OpenCloseUpAndPlay(View.Target, Part.Face);
    }

    public void Bg3FinalshotOpen()
    {
        SelectHint(Hint.Hoist);
        OpenCloseUp(View.Hoist);
    }

    public void puzzleHasCompleted()
    {
        LetLampsLeave();
        OpenCloseUp(View.Target);
        SaveFlag("PuzzleHasCompleted");
    }

    public void showtask1Completed() => Later(PauseBeforePhone, EndFirstTask);

    public void showtask2Completed() => Later(PauseBeforePhone, EndSecondTask);

    public void Bg2DialogPlay()
    {
        SaveFlag("Bg2DialogPlay_1");
        Later(PauseBeforeTalk, Talk);
    }

    public void EndingCutsceneStart()
    {
        if (PlayEnding(Ending, skip: cutsceneSkip))
            SaveFlag("EndingCutsceneStart");
    }

    private void Talk() => baseCutsceneManager.PlayDialogueNew(HalvesTalk);

    private void EndFirstTask() => EndTask(0, 1);

    private void EndSecondTask() => EndTask(1, -1);

    private void LetLampsLeave()
    {
        CompleteHints(Hint.Strings);
        AllowPlay(Part.Face, 1);
    }

    /// <summary>It runs over both wheels.</summary>
    private void LayChain()
    {
        if (polystar1 && polystar2)
            BaseLevelManager.InventoryObjectManager?.RemoveInventoryObject(Thing.Chain, true);
    }
}
