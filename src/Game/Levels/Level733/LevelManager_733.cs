using Engine;

namespace Quor_Common.Quor_Level_733;

/// <summary>
/// Everybody on the barge claims to have lost her. One after the other is proved innocent and gets soup, until one bowl is left.
/// What brings the level back is in LevelManager_733.Story.cs.
/// </summary>
public sealed partial class LevelManager_733 : LevelScript
{
    private const int Ending = 0, Swords = 2;

    /// <summary>Marks on the shield: there is something to be done.</summary>
    public Node sWardProcessBtn = null!;

    /// <summary>Holds the key behind the shield.</summary>
    public Node CollectKeyBtn = null!;

    /// <summary>Leads to the water, which has told all it knows when the box is open.</summary>
    public Node ClueViewProcessBtn = null!;

    /// <summary>Fettle's seal, before and after he has seen that it is whole: in the close-up, and in the room.</summary>
    public Node[] Seal = [], TornSeal = [];

    public Node skipBtn1 = null!;
    public BaseCutsceneManager baseCutsceneManager = null!;

    /// <summary>How many swords are in the shield.</summary>
    public int swardAttached { get; private set; }

    /// <summary>Everybody has claimed the blame already.</summary>
    public bool firstDialog { get; private set; }

    protected override BaseCutsceneManager Cutscenes => baseCutsceneManager;

    public void BG1_GemAttachedSuccessfully()
    {
        CompleteHints(Hint.SetGem);
        SelectHint(Hint.Peg);
        OpenCloseUpAndPlay(View.Lamp, Part.Light);
    }

    /// <summary>The peg is out, and nothing holds the paddle wheel any more.</summary>
    public void WheelFallen() => PlayOnce(Part.Wheel);

    public void BG1_NumberSolvingCompleted()
    {
        CompletePuzzleHints(Hint.LockerLock, Hint.Locker, Hint.Gem);
        SelectHint(Hint.Locker);
        TakeCap();
        OpenCloseUpAndPlay(View.Locker, Part.Locker);
    }

    public void BG2_NumberSolvingCompleted()
    {
        CompletePuzzleHints(Hint.AnchorLock, Hint.Anchor, Hint.Sword);
        SelectHint(Hint.Anchor);
        OpenCloseUpAndPlay(View.Anchor, Part.Anchor, 1);
    }

    public void TearSeal()
    {
        Array.ForEach(Seal, static seal => seal.Hide());
        Array.ForEach(TornSeal, static seal => seal.Show());
    }

    public void BG2_SwardAttachedSucessfull()
    {
        if (AddSword())
            OpenCloseUp(View.Shield);
    }

    public void BG3_NumberSolvingCompleted()
    {
        LetBoxOpen();
        SelectHint(Hint.Box);
        OpenCloseUp(View.Box);
    }

    /// <summary>The cases stand where they belong, and the barge stands up.</summary>
    public void BG3_PuzzleCompleted()
    {
        CompleteHints(Hint.Slide);
        OpenCloseUpAndPlay(View.Cases, Part.Cases, 1);
    }

    public void TaskOneCompleted() => EndTask(0, 1);

    public void TaskTwoCompleted()
    {
        SaveFlag("TaskTwoCompleted");
        EndTask(1, -1);
    }

    /// <summary>Everybody has had their say: the search for the guilty begins.</summary>
    public void StartCutsceneEnded() => SaveFlag("startingcutsceneEnded");

    public void FinaCuts()
    {
        if (PlayEnding(Ending, "0", skipBtn1))
            SaveFlag("FinalCutsceneStarted");
    }

    /// <summary>The captain takes back what the clue was in.</summary>
    private void TakeCap() => BaseLevelManager.InventoryObjectManager?.RemoveInventoryObject(Thing.Cap);

    /// <returns>Whether it was the second one, which opens the shield.</returns>
    private bool AddSword()
    {
        if (++swardAttached != Swords)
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
