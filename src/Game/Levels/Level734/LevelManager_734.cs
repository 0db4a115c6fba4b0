using Engine;

namespace Quor_Common.Quor_Level_734;

/// <summary>
/// A play for one listener, who whispers it from behind a trap door. What the level remembers is in LevelManager_734.Story.cs.
/// </summary>
public sealed partial class LevelManager_734 : LevelScript
{
    private const int Ending = 0;
    private const float HeartbeatSeconds = 1.8f;

    /// <summary>The plot on the backdrop.</summary>
    public PuzzleManager Plot = null!;

    /// <summary>The air of the rooms. The ending has its own.</summary>
    public Node[] BG_S = [];

    /// <summary>The button that skips the ending.</summary>
    public Node[] Skips = [];

    /// <summary>Lifts the paper balloons.</summary>
    public Animator WarmAir = null!;

    /// <summary>The toy theatre, as seen and heard from the trap room.</summary>
    public Animator ToyGlow = null!;

    /// <summary>A crystal was picked up.</summary>
    public void CollectCrystalToInventory([IdOf(typeof(InventoryObjects))] int id)
    {
        BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(id);
        SaveFlag($"CollectCrystalToInventory{id}");
    }

    /// <summary>One more quarter is in the frame.</summary>
    public void BG_1_AllPieceDragged()
    {
        if (!HasWholeMoon)
            return;
        PlayOnce(Part.Frame, MoonCloses);
        AllowDrop(Part.Frame, MoonRises);
    }

    public void BG1SolvingCompleted()
    {
        LetTrunkOpen();
        SelectHint(Hint.Trunk);
        OpenCloseUp(View.Trunk);
        SaveFlag("BG1SolvingCompleted");
    }

    /// <summary>The laundress sits on her swing.</summary>
    public void DollPacedAnim()
    {
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        PlayOnce(Part.Curtain);
        OpenCloseUp(View.Toy); // Where the suns still have to go in: it seems never to have closed.
        SaveFlag("DollPlaced");
    }

    /// <summary>The player looks up from the grating.</summary>
    public void LetBalloonsRise()
    {
        if (IsPlayed(Part.Grating))
            WarmAir.Play("rise");
    }

    /// <summary>All four crystals shine: nothing is left to do in the moon's heart.</summary>
    public void LeaveHeart() => BaseLevelManager.ZoomShotManager?.CloseAllZoomShots(HeartbeatSeconds);

    /// <summary>The player looks up from the heart, and the theatre that its last light woke wants to be played with.</summary>
    public void LetToyCall()
    {
        if (IsPlayed(Part.Heart, LastCrystal) && !IsPlayed(Part.Curtain))
            ToyGlow.Play("call");
    }

    public void orderSolvingCompleted()
    {
        LetCloudOpen();
        SelectHint(Hint.Storm);
        OpenCloseUp(View.Storm);
        SaveFlag("orderSolvingCompleted");
    }

    /// <summary>The play has come to its last bell.</summary>
    public void OnPuzzleCompleded()
    {
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        EndPlot();
        Plot.PuzzleClose(true);
        PlayOnce(Part.Hatch);
        SaveFlag("PuzzleCompled");
    }

    /// <summary>It opens a crack, and shuts again.</summary>
    public void DoorAnim(OnPlayAnimation onPlayAnimation) => onPlayAnimation.PlayAnimation(0);

    /// <summary>One more sun is in its tower.</summary>
    public void RedAndYellowGemPlaced()
    {
        if (HasBothSuns)
            PlayOnce(Part.Suns, SkyTurns);
    }

    public void SlideSolvingCompleted()
    {
        EndGrating();
        SelectHint(Hint.Grating);
        PlayOnce(Part.Grating);
        SaveFlag("SlideSolvingCompleted");
    }

    public void BG3SolvingCompleted()
    {
        LetCupboardOpen();
        SelectHint(Hint.Cupboard);
        OpenCloseUp(View.Cupboard);
        SaveFlag("BG3SolvingCompleted");
    }

    public void FinalCutSceneStarted()
    {
        PlayEnding(Ending, "", Skips[0]);
        SaveFlag("FinalCutSceneStarted");
    }

    public void Task_1_Completed()
    {
        EndTask(0, 1);
        SaveFlag("Task_1_Completed");
    }

    public void Task_2_Completed()
    {
        EndTask(1, -1);
        SaveFlag("Task_2_Completed");
    }

    public void BG_Sounds(bool state)
    {
        foreach (Node air in BG_S)
            air.IsOn = state;
    }
}
