using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>
/// The script of the second level. A chain ferry lies on her side at the edge of a narrow water. The player lets a snake drink the water in her engine room,
/// so that she stands upright, and then mends her chain, which pulls her across.
/// </summary>
public sealed partial class LevelManager_717 : LevelScript
{
    private const int EngineRoom = 1; // Index of the room.
    private const int ChainEnds = 2;

    /// <summary>Holds the button with which the player takes the mended chain. Shown when both ends are fixed to the chain.</summary>
    public Node chaincolBtn = null!;

    // Pictures of the chain in the inventory: with the hook at its left end, with the eye at its right end, and with both.
    public Art? HookedChain, EyedChain, MendedChain;

    /// <summary>How many of the two missing ends the player has fixed to the chain.</summary>
    public int chainpiececount { get; private set; }

    /// <summary>Takes the player to the engine room, and shows how the snake drinks the water there. Called when the snake has gone down the hatch.</summary>
    public void SnakeTaken()
    {
        BaseLevelManager.BGs[EngineRoom].Show(); // Already shown while the deck fades out; otherwise the screen would be dark for a moment.
        BaseLevelManager.ChangeToBG(EngineRoom);
        Later(0.5f, () =>
        {
            if (!IsPlayed(Part.Bilge))
                OpenCloseUpAndPlay(View.Bilge, Part.Bilge);
        });
    }

    /// <summary>Shows how the hatch below the deck plates opens. Called when the plates' puzzle is solved.</summary>
    public void customsol_1()
    {
        OpenHatch();
        OpenCloseUpAndPlay(View.Hatch, Part.Lid);
    }

    /// <summary>Shows how the captain's cabin opens. Called when its lock is solved.</summary>
    public void numsol_1()
    {
        OpenCabin();
        OpenCloseUpAndPlay(View.Cabin, Part.Cabin);
    }

    /// <summary>Shows how the lock comes off the brake of the chain wheel. Called when that lock is solved.</summary>
    public void numsol_2()
    {
        OpenBrake();
        OpenCloseUpAndPlay(View.Brake, Part.BrakeLock, 1);
    }

    /// <summary>Releases the brake of the chain wheel. Called when the lock has come off it.</summary>
    public void ReleaseBrake() => PlayOnce(Part.Wheel, 1);

    /// <summary>Shows how the man on the far bank answers the signal flags: he throws the chain's eye over. Called when the flags' puzzle is solved.</summary>
    public void customsol_2()
    {
        CompleteHints(Hint.Flags);
        OpenCloseUpAndPlay(View.Mast, Part.Mast);
    }

    /// <summary>Shows how the captains' crates open. Called when the captains' puzzle is solved.</summary>
    public void Puzzle_completed()
    {
        OpenCrates();
        OpenCloseUpAndPlay(View.Crates, Part.Crates, 1);
    }

    /// <summary>
    /// Counts an end that the player has just fixed to the ferry's chain. After the second, shows the button with which the player takes the mended chain.
    /// </summary>
    public void chainpiecefixing()
    {
        if (!FixEnd())
            return;
        SaveFlag("piecesfixied");
        BaseLevelManager.ShowAlphaText("L717_ChainWhole");
        Things.FindInventoryObject(Thing.LooseChain)?.OnItemClicked = _ => TakeMendedChain();
    }

    /// <summary>
    /// Puts the mended chain into the inventory, as if the player had tapped it in its panel. Does nothing while an end is missing, or if the player has taken
    /// it. Called when the panel has closed, or when the player taps the loose chain in the inventory, which looks whole by then.
    /// </summary>
    public void TakeMendedChain()
    {
        if (!chaincolBtn.IsOn
            || Things.FindInventoryObjectCollectable(Thing.WholeChain, 0) is not { IsCollected: false, TriggerButton: { } chain })
            return;
        Remarks.HideNow(); // Hides the name of the loose chain.
        chain.OnClick.Raise(); // Not Click, which does nothing while the panel is closed.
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

    /// <summary>Counts an end that is fixed to the chain, and updates the chain's picture in the player's inventory.</summary>
    /// <returns>Whether the chain is whole now.</returns>
    private bool FixEnd()
    {
        chainpiececount++;
        UpdateTrayPicture();
        if (chainpiececount != ChainEnds)
            return false;
        chaincolBtn.Show();
        return true;
    }

    private void UpdateTrayPicture()
    {
        if (Things.FindInventoryObject(Thing.LooseChain) is not { InventorySlot: { } slot })
            return;
        List<string> flags = SaveManager.LevelData.customSave;
        slot.ChangeLook(!flags.Contains("rightpiecefixed") ? HookedChain : flags.Contains("leftpiecefixed") ? MendedChain : EyedChain);
    }
}
