using Engine;

namespace Quor_Common.Quor_Level_733;

/// <summary>
/// The script of the eighteenth level. Everybody on the theatre barge, which leans to one side, believes that it was their fault that the barge was lost long
/// ago. The player repairs its lamp, lets the paddle wheel fall onto its axle and puts the cargo straight, and so proves one person after the other innocent.
/// </summary>
public sealed partial class LevelManager_733 : LevelScript
{
    private const int Ending = 0; // Index in BaseCutsceneManager.CutsceneBlockCanvas.
    private const int SwordCount = 2;

    /// <summary>Chalk marks on the shield, which show where two swords belong. Hidden once both are there.</summary>
    public Node sWardProcessBtn = null!;

    /// <summary>Holds the key behind the shield. Shown once both swords are in the shield.</summary>
    public Node CollectKeyBtn = null!;

    /// <summary>The button that opens the close-up of the water, which shows the clue for the red box. Hidden once that box is open.</summary>
    public Node ClueViewProcessBtn = null!;

    // The paper seal on the anchor's lock, whole and torn. Each list has the one in the close-up, and the one in the room.
    public Node[] Seal = [], TornSeal = [];

    /// <summary>The button that skips the last cut-scene.</summary>
    public Node skipBtn1 = null!;
    public BaseCutsceneManager baseCutsceneManager = null!;

    /// <summary>How many swords are in the shield.</summary>
    public int swardAttached { get; private set; }

    /// <summary>Whether the opening dialogue has begun in this visit, or ended at an earlier one.</summary>
    public bool firstDialog { get; private set; }

    protected override BaseCutsceneManager Cutscenes => baseCutsceneManager;

    /// <summary>Lights the lamp. Called when the player has put the red gem into the lamp.</summary>
    public void BG1_GemAttachedSuccessfully()
    {
        CompleteHints(Hint.SetGem);
        SelectHint(Hint.Peg);
        OpenCloseUpAndPlay(View.Lamp, Part.Light);
    }

    /// <summary>Lets the paddle wheel fall onto its axle. Called when the player has pulled out the peg that held it.</summary>
    public void WheelFallen() => PlayOnce(Part.Wheel);

    /// <summary>Opens the locker on the bridge, in which the gem is, and gives the captain his cap back. Called when the locker's lock is solved.</summary>
    public void BG1_NumberSolvingCompleted()
    {
        CompletePuzzleHints(Hint.LockerLock, Hint.Locker, Hint.Gem);
        SelectHint(Hint.Locker);
        TakeCap();
        OpenCloseUpAndPlay(View.Locker, Part.Locker);
    }

    /// <summary>Opens the lock of the anchor, so that a sword falls out. Called when the lock is solved.</summary>
    public void BG2_NumberSolvingCompleted()
    {
        CompletePuzzleHints(Hint.AnchorLock, Hint.Anchor, Hint.Sword);
        SelectHint(Hint.Anchor);
        OpenCloseUpAndPlay(View.Anchor, Part.Anchor, 1);
    }

    /// <summary>Shows the paper seal on the anchor's lock as torn. Called after the dialogue about it.</summary>
    public void TearSeal()
    {
        Array.ForEach(Seal, static seal => seal.Hide());
        Array.ForEach(TornSeal, static seal => seal.Show());
    }

    /// <summary>Counts a sword that the player has put into the shield. The second one opens it.</summary>
    public void BG2_SwardAttachedSucessfull()
    {
        if (AddSword())
            OpenCloseUp(View.Shield);
    }

    /// <summary>Opens the red box, in which the lever of the brakes is. Called when its lock is solved.</summary>
    public void BG3_NumberSolvingCompleted()
    {
        LetBoxOpen();
        SelectHint(Hint.Box);
        OpenCloseUp(View.Box);
    }

    /// <summary>Shows how the barge stands up straight. Called when the puzzle of the scenery cases is solved.</summary>
    public void BG3_PuzzleCompleted()
    {
        CompleteHints(Hint.Slide);
        OpenCloseUpAndPlay(View.Cases, Part.Cases, 1);
    }

    /// <summary>Shows the first task as done. Called when the paddle wheel is on its axle.</summary>
    public void TaskOneCompleted() => EndTask(0, 1);

    /// <summary>
    /// Shows the second task as done, after which the last cut-scene begins. Called when the player has taken the rope that lay under the scenery cases.
    /// </summary>
    public void TaskTwoCompleted()
    {
        SaveFlag("TaskTwoCompleted");
        EndTask(1, -1);
    }

    /// <summary>Saves a flag that this version of the level doesn't use. Called when the dialogue that begins the level has ended.</summary>
    public void StartCutsceneEnded() => SaveFlag("startingcutsceneEnded");

    /// <summary>Starts the cut-scene that ends the level.</summary>
    public void FinaCuts()
    {
        if (PlayEnding(Ending, "0", skipBtn1))
            SaveFlag("FinalCutsceneStarted");
    }

    /// <summary>Removes the captain's cap from the inventory: he wears it again. Its lining showed the clue for the locker.</summary>
    private void TakeCap() => Things.RemoveInventoryObject(Thing.Cap);

    /// <summary>Counts a sword that is in the shield. With the second one, lets the shield open.</summary>
    /// <returns>Whether it was the second one.</returns>
    private bool AddSword()
    {
        if (++swardAttached != SwordCount)
            return false;
        sWardProcessBtn.Hide();
        CollectKeyBtn.Show();
        AllowPlay(Part.Shield);
        return true;
    }

    private void LetBoxOpen()
    {
        ClueViewProcessBtn.Hide();
        CompleteHints(Hint.Water);
        CompletePuzzleHints(Hint.BoxLock, Hint.Box, Hint.Lever);
        AllowPlay(Part.Box);
    }
}
