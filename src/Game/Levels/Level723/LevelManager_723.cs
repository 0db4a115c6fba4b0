using Engine;

namespace Quor_Common.Quor_Level_723;

/// <summary>
/// The script of the eighth level. Dame Perpetua is a singer who has been dying for eighteen years, because nobody helps her to do it as in the play. The
/// player gives her a grand entrance between two plaster men; then sunlight on her stage, a dry pool, and the laundry bill of which she dies.
/// </summary>
public sealed partial class LevelManager_723 : LevelScript
{
    private const int Opening = 0, Ending = 0; // Both cut-scenes are clips of the same object.
    private const int StatueCount = 2, MirrorSteps = 2;
    private const int RightHalf = 1; // Step of the mirror's frame. The left half is step 0.
    private const float TaskDelaySeconds = 0.5f, CloseUpDelaySeconds = 0.5f;

    public BaseCutsceneManager baseCutsceneManager = null!;

    /// <summary>Holds two skip buttons: one for the first cut-scene, one for the last.</summary>
    public Node Skipbtn = null!;

    /// <summary>The button that opens the close-up of the singer's door. Shown from when both plaster men kneel beside it until she has come out.</summary>
    public Node shotdoor = null!;

    /// <summary>The card on the door, with a drawing of the two men who are missing. Hidden when both are there.</summary>
    public Node doortext = null!;

    // Pictures of the mirror's frame in the inventory: with the left half of its glass, with the right one, with both.
    public Art? LeftHalfIn, RightHalfIn, BothIn;

    /// <summary>Whether the opening has begun in this visit, or was seen or skipped at an earlier one.</summary>
    public bool IsStartingCutscenePlayed { get; private set; }

    /// <summary>Whether the first cut-scene has ended in this visit, contrary to what the name says.</summary>
    public bool IsEndCutscne { get; private set; }

    /// <summary>How many of the two plaster men the player has put beside the singer's door. The last one may still be kneeling down.</summary>
    public int statue { get; private set; }

    /// <summary>How far the broken mirror is mended. 1: its left half is in the frame; 2: the player has taken the whole mirror.</summary>
    public int innerfalse { get; private set; }

    /// <summary>Counts and saves a plaster man whom the player puts on a plinth beside the singer's door.</summary>
    /// <param name="place">The flag for this plinth: statue1 or statue2.</param>
    public void BG2Drags([Flag(FlagUse.Written)] string place)
    {
        SaveFlag(place);
        statue++;
        if (statue == StatueCount)
            SaveFlag("bg1stauedropped");
    }

    /// <summary>
    /// Allows the player to look at the singer's door closely, if both plaster men are beside it and she hasn't come out yet. Called when a man has knelt down
    /// there.
    /// </summary>
    public void statueChangeAnimation()
    {
        if (statue != StatueCount)
            return;
        shotdoor.IsOn = !IsPlayed(Part.Entrance); // When the singer has come out, the button would cover the way to the pool.
        doortext.Hide();
    }

    /// <summary>Counts and saves a step of mending the mirror: the left half is in the frame, or the player has taken the whole mirror.</summary>
    /// <param name="step">The flag for this step: innerfalse1 for the left half, innerfalse2 for the whole mirror.</param>
    public void BG2Dragsdjdjdjjdjdjdjjdjdj([Flag(FlagUse.Written)] string step)
    {
        SaveFlag(step);
        innerfalse++;
        if (innerfalse == MirrorSteps)
            SaveFlag("innerdrooped");
    }

    /// <summary>Updates the picture of the mirror's frame in the player's inventory: it shows the halves of the glass that are in the frame.</summary>
    public void ShowInTray()
    {
        bool hasLeft = IsPlayed(Part.Mirror), hasRight = IsPlayed(Part.Mirror, RightHalf);
        if ((hasLeft || hasRight)
            && Things.FindInventoryObject(Thing.Broken) is { InventorySlot: { CurrentCount: > 0 } slot })
        {
            slot.ChangeLook(!hasRight ? LeftHalfIn : hasLeft ? BothIn : RightHalfIn);
        }
    }

    /// <summary>Removes the mirror's frame from the player's inventory, if they have taken the whole mirror out of it.</summary>
    public void innerfalsingggg()
    {
        if (innerfalse == MirrorSteps)
            Things.RemoveInventoryObject(Thing.Broken, 0, false);
    }

    public void ShowTaskOneHasCompleted() => Later(TaskDelaySeconds, TaskoneCompleted);

    public void TaskoneCompleted() => EndTask(0, 1);

    public void ShowTasktwoHasCompleted2() => Later(TaskDelaySeconds, TasktwoCompleted);

    public void TasktwoCompleted() => EndTask(1, -1);

    /// <summary>Shows how the pavilion in the garden opens. Called when its lock is solved.</summary>
    public void BG1numbnersolvingcompleted()
    {
        OpenCloseUpAndPlay(View.Pavilion, Part.Pavilion);
        CompleteHints(Hint.PavilionLock);
    }

    /// <summary>Shows the gowns in the wardrobe, which part and reveal a plaster man. Called when the wardrobe's lock is solved.</summary>
    public void BG2numbnersolvingcompleted()
    {
        AllowPlay(Part.Gowns);
        Panels.OpenNewInnerPanel(Panel.Gowns, false);
        CompleteHints(Hint.WardrobeLock);
    }

    /// <summary>Shows how the drawer of the music box springs out, with the laundry bill in it. Called when the puzzle with the dancers is solved.</summary>
    public void onpuzzlecompleted()
    {
        OpenCloseUpAndPlay(View.Box, Part.Box);
        CompleteHints(Hint.Dancers);
    }

    /// <summary>Lets the singer come out of her door. Called when the player has used the door's knocker, which sounds like applause.</summary>
    public void bg2door()
    {
        CloseUps.CloseCurrentZoomShot();
        PlayOnce(Part.Entrance);
    }

    /// <summary>Hides the first cut-scene, and shows the first task. Called when the cut-scene has ended or is skipped.</summary>
    public void FistCutscnehasEnded()
    {
        SaveFlag("CutsnceOneHasEnded");
        LeaveCutscene(Opening, Skipbtn);
        Tasks.JustShowTask();
        IsEndCutscne = true;
    }

    /// <summary>Starts the cut-scene that ends the level.</summary>
    public void EndCutscne() => PlayEnding(Ending, "0", Skipbtn);

    /// <summary>Opens the close-up in which the anemone opens. Called when the player has given the anemone soda water.</summary>
    public void bg1openzoomshot() => OpenCloseUpFor(View.Anemone, Part.Anemone, Hint.Anemone);

    /// <summary>Opens the close-up in which the clam sneezes. Called when the player has tickled the clam with the feather.</summary>
    public void bg1openzoomshot2() => OpenCloseUpFor(View.Clam, Part.Clam, Hint.Clam);

    protected override void Begin()
    {
        ShowInTray();
        TakeMirror();
        if (IsStartingCutscenePlayed)
            return;
        baseCutsceneManager.PlayDialogueNew(0);
        IsStartingCutscenePlayed = true;
    }

    /// <summary>
    /// Gives the player the whole mirror, and moves the progress bar on, if they left after putting both halves into the frame, but before they got it.
    /// </summary>
    private void TakeMirror()
    {
        if (!IsPlayed(Part.Mirror) || !IsPlayed(Part.Mirror, RightHalf)
            || Things.FindInventoryObjectCollectable(Thing.Mirror, 0) is not { IsCollected: false })
        {
            return;
        }

        AddProgress();
        Give(Thing.Mirror);
    }

    /// <summary>Opens a close-up in which an object plays its step by itself. Does nothing if that was played before.</summary>
    /// <param name="closeUp">Id of the close-up.</param>
    /// <param name="part">Id of the object in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="hint">Id of the hint that leads into the close-up. In there, the hint button gives the hint that comes after it.</param>
    private void OpenCloseUpFor(int closeUp, int part, int hint)
    {
        if (IsPlayed(part))
            return;
        SelectHint(hint);
        CloseUps.OpenNewZoomShot(closeUp, CloseUpDelaySeconds);
    }
}
