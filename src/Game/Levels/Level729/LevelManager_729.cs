using Engine;

namespace Quor_Common.Quor_Level_729;

/// <summary>
/// The script of the fourteenth level. In an old fort sleep two actors, in the two halves of a wolf's costume. The player opens the gate with a cannon, hooks
/// the halves together and wakes the wolf, which plays its death at once. In the end, the player hangs up a wolf of star lamps.
/// </summary>
public sealed partial class LevelManager_729 : LevelScript
{
    private const int Opening = 0, Death = 1, Ending = 2; // Indices in BaseCutsceneManager.CutsceneBlockCanvas.
    private const int YardDialogue = 1; // What is said when the player first sees the two halves.
    private const int Waking = 1, Dying = 2; // Steps of the wolf. Dying is never played: a cut-scene shows it.
    private const int Laying = 3; // The hoist's step in which the chain is laid over both wheels.
    private const float TaskDelaySeconds = 1;

    /// <summary>The cut-scene in which the actors in the wolf's costume play its death.</summary>
    public Node MiddleCutscene = null!;

    /// <summary>What lies in the yard after the wolf's death: the empty costume, the two actors beside it, and a knife.</summary>
    public Node dead = null!;

    /// <summary>The two halves of the wolf's costume, with the sleeping actors in them, once they lie in the middle of the yard.</summary>
    public Node alive = null!;

    /// <summary>Holds the silver wolf's head, which the player can take from the empty costume.</summary>
    public Node PendantColect_B = null!;

    /// <summary>The chain between the two halves of the wolf's costume, in the close-up of the whole wolf.</summary>
    public Node chain = null!;

    // The button that opens the close-up of the whole wolf. Both are the same object: the script shows it by WolfZoom and hides it by wOLF.
    public Node wOLF = null!;
    public Node WolfZoom = null!;

    /// <summary>The window with the puzzle of the star lamps.</summary>
    public PuzzleManager puzzleManager = null!;

    public BaseCutsceneManager baseCutsceneManager = null!;
    public Node cutsceneSkip = null!;

    // Whether the front half and the back half of the wolf's costume have got their link of the chain.
    public bool IsChain1 { get; private set; }
    public bool Ischain2 { get; private set; }

    // Whether the left wheel is on the hoist, and whether the chain lies over both wheels.
    public bool polystar1 { get; private set; }
    public bool polystar2 { get; private set; }

    /// <summary>Ends the first cut-scene, and shows the first task. Called by its animation and by the skip button.</summary>
    public void startingcutsceneEnd()
    {
        DoAndSave("startingcutsceneEnd");
        Tasks.JustShowTask();
    }

    /// <summary>Skips the cut-scene that is shown.</summary>
    public void Skipcutscene() => SkipCutscene(MiddleCutscene.IsOn ? MiddleCutsceneHasEnd : startingcutsceneEnd);

    /// <summary>Opens the gate to the yard. Called when the player has fired the cannon.</summary>
    public void cannotHaShooted()
    {
        CloseUps.CloseCurrentZoomShot();
        PlayOnce(Part.Salute);
    }

    /// <summary>Opens the cupboard on whose door the torn poster hangs. Called when the poster's puzzle is solved.</summary>
    public void Bg2solvingComplete() => OpenCloseUpAndPlay(View.Poster, Part.Cupboard);

    /// <summary>Gives the player the chain that has held the two halves of the wolf's costume together. Called after the wolf's death.</summary>
    public void Chaincollect() => Things.MoveInventoryObjectToSlot(Thing.Chain);

    /// <summary>
    /// Saves that the front half of the wolf's costume has its link of the chain. If the back half has one, too, the player can now open the close-up of the
    /// whole wolf. Called when the player has put the link there.
    /// </summary>
    public void IsChain1Connect()
    {
        DoAndSave("IsChain1_1");
        ChainConnect();
    }

    /// <summary>
    /// Saves that the back half of the wolf's costume has its link of the chain. If the front half has one, too, the player can now open the close-up of the
    /// whole wolf. Called when the player has put the link there.
    /// </summary>
    public void IsChain2Connect()
    {
        DoAndSave("IsChain1_2");
        ChainConnect();
    }

    /// <summary>Lets the player open the close-up of the whole wolf, and tap the wolf there. Does nothing until the chain joins both halves.</summary>
    public void ChainConnect()
    {
        if (!IsChain1 || !Ischain2)
            return;
        WolfZoom.Show();
        Steps.SetCanClick(Part.Wolf);
    }

    /// <summary>Saves that the left wheel is on the hoist. Called when the player has put it there.</summary>
    public void polystar1collect()
    {
        DoAndSave("polystar1_1");
        RemoveLaidChain();
    }

    /// <summary>
    /// Saves that the chain lies over the hoist's wheels, and removes it from the inventory. Called when the player has laid it over the wheels.
    /// </summary>
    public void polystar2collect2()
    {
        DoAndSave("polystar2_1");
        RemoveLaidChain();
    }

    public void MiddleCutsceneHaStart()
    {
        DoAndSave("MiddleCutsceneHaStart");
        CloseUps.CloseAllZoomShots();
    }

    /// <summary>
    /// Ends the cut-scene of the wolf's death. Called by the skip button, and by the last moment of its animation, which stops when the cut-scene is hidden: so
    /// everything that follows has to be done here.
    /// </summary>
    public void MiddleCutsceneHasEnd()
    {
        SaveFlag("ChainCollect");
        SaveFlag("task1_1");
        SaveFlag("IsTask_1");
        SaveFlag("MiddleCutscenEnd");
        Chaincollect();
        showtask1Completed();
        DoAndSave("MiddleCutsceneHasEnd");
    }

    /// <summary>Wakes the actors in the wolf's costume. Called when the player has beaten the drum.</summary>
    public void WolfWakeup() => OpenCloseUpAndPlay(View.Wolf, Part.Wolf, Waking);

    /// <summary>Allows the player to use the drumsticks on the drum. Called when the sleeping wolf has turned over, and no longer lies on the sticks.</summary>
    public void Drumdrag() => AllowDrop(Part.Drum);

    /// <summary>Opens the target in the signal range, behind which the star lamps hang. Called when the player has put the knife into its slit.</summary>
    public void Bg3knifefix()
    {
        SelectHint(Hint.Target);
        OpenCloseUpAndPlay(View.Target, Part.Face);
    }

    /// <summary>Opens the hoist's close-up. Called when the solved star lamps have rolled to the hoist.</summary>
    public void Bg3FinalshotOpen()
    {
        SelectHint(Hint.Hoist);
        OpenCloseUp(View.Hoist);
    }

    /// <summary>Lets the star lamps roll to the hoist. Called when their puzzle is solved.</summary>
    public void puzzleHasCompleted()
    {
        DoAndSave("PuzzleHasCompleted");
        OpenCloseUp(View.Target);
    }

    public void showtask1Completed() => Later(TaskDelaySeconds, EndFirstTask);

    public void showtask2Completed() => Later(TaskDelaySeconds, EndSecondTask);

    /// <summary>Plays the dialogue about the two halves of the wolf's costume. Called when the player enters the yard for the first time.</summary>
    public void Bg2DialogPlay()
    {
        SaveFlag("Bg2DialogPlay_1");
        PlayYardDialogue();
    }

    public void EndingCutsceneStart()
    {
        if (PlayEnding(Ending, skip: cutsceneSkip))
            SaveFlag("EndingCutsceneStart");
    }

    private void ShowDeath()
    {
        MiddleCutscene.Show();
        cutsceneSkip.Show();
    }

    private void PlayYardDialogue() => baseCutsceneManager.PlayDialogueNew(YardDialogue);

    private void EndFirstTask() => EndTask(0, 1);

    private void EndSecondTask() => EndTask(1, -1);

    /// <summary>Completes the hint of the star lamps, and lets them roll to the hoist.</summary>
    private void LetLampsRoll()
    {
        CompleteHints(Hint.Strings);
        AllowPlay(Part.Face, 1);
    }

    /// <summary>Removes the chain from the inventory, once it lies over the wheels of the hoist.</summary>
    private void RemoveLaidChain()
    {
        if (polystar1 && polystar2)
            Things.RemoveInventoryObject(Thing.Chain, true);
    }
}
