using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>
/// The ferry that was early: a hatch, a snake, a ship that stands up, and four yards of chain. What brings it back is in
/// LevelManager_717.Story.cs, its first and last scenes are in LevelManager_717.Cutscenes.cs.
/// </summary>
public sealed partial class LevelManager_717 : LevelScript
{
    private const int EngineRoom = 1;
    private const int ChainEnds = 2;

    /// <summary>Holds the mended chain, which can be taken once it is shown.</summary>
    public Node chaincolBtn = null!;

    // The chain in the tray, when it has got back one end, or both.
    public Art? HookedChain, EyedChain, MendedChain;

    /// <summary>How many ends the chain has got back.</summary>
    public int chainpiececount { get; private set; }

    /// <summary>Down the hatch, after the snake.</summary>
    public void SnakeTaken()
    {
        BaseLevelManager.BGs[EngineRoom].Show(); // At once: nothing dark lies between her leap and her gulp.
        BaseLevelManager.ChangeToBG(EngineRoom);
        Later(0.5f, () =>
        {
            if (!IsPlayed(Part.Bilge))
                OpenCloseUpAndPlay(View.Bilge, Part.Bilge);
        });
    }

    public void customsol_1()
    {
        OpenHatch();
        OpenCloseUpAndPlay(View.Hatch, Part.Lid);
    }

    public void numsol_1()
    {
        OpenCabin();
        OpenCloseUpAndPlay(View.Cabin, Part.Cabin);
    }

    public void numsol_2()
    {
        OpenBrake();
        OpenCloseUpAndPlay(View.Brake, Part.BrakeLock, 1);
    }

    /// <summary>The lock is off, so the brake comes up.</summary>
    public void ReleaseBrake() => PlayOnce(Part.Wheel, 1);

    public void customsol_2()
    {
        CompleteHints(Hint.Flags);
        OpenCloseUpAndPlay(View.Mast, Part.Mast);
    }

    public void Puzzle_completed()
    {
        OpenCrates();
        OpenCloseUpAndPlay(View.Crates, Part.Crates, 1);
    }

    /// <summary>The chain has got an end back.</summary>
    public void chainpiecefixing()
    {
        if (!FixEnd())
            return;
        SaveFlag("piecesfixied");
        BaseLevelManager.ShowAlphaText("L717_ChainWhole");
    }

    public void Task_1() => EndTask(0, 1);

    public void Task_2() => EndTask(1, -1);

    private void OpenHatch()
    {
        CompletePuzzleHints(Hint.Plates, Hint.Hatch, Hint.Snake);
    }

    private void OpenCabin()
    {
        CompletePuzzleHints(Hint.CabinLock, Hint.Cabin, Hint.Whistle);
    }

    private void OpenBrake()
    {
        CompletePuzzleHints(Hint.BrakeLock, Hint.Brake, Hint.LayChain);
    }

    private void OpenCrates()
    {
        CompletePuzzleHints(Hint.Captains, Hint.Crates, Hint.LooseChain);
    }

    /// <returns>Whether the chain is whole now.</returns>
    private bool FixEnd()
    {
        chainpiececount++;
        ShowInTray();
        if (chainpiececount != ChainEnds)
            return false;
        chaincolBtn.Show();
        return true;
    }

    private void ShowInTray()
    {
        if (BaseLevelManager.InventoryObjectManager?.FindInventoryObject(Thing.LooseChain) is not { InventorySlot: { } slot })
            return;
        List<string> flags = SaveManager.LevelData.customSave;
        slot.ChangeLook(!flags.Contains("rightpiecefixed") ? HookedChain : flags.Contains("leftpiecefixed") ? MendedChain : EyedChain);
    }
}
