using Engine;

namespace Quor_Common.Quor_Level_734;

/// <summary>
/// The script of the nineteenth level. In the rooms under a stage, a prompter whispers a play from behind a trap door. The player performs that play with the
/// stage machines: lifts a moon, makes thunder, and moves two suns in a toy theatre. At the end of the play, the trap door opens.
/// </summary>
public sealed partial class LevelManager_734 : LevelScript
{
    private const int Ending = 0; // Index in BaseCutsceneManager.CutsceneBlockCanvas.
    private const float HeartbeatSeconds = 1.8f; // How long the moon's heart beats before its close-up closes.

    /// <summary>The window with the puzzle in which the player draws a path through the plot of the play.</summary>
    public PuzzleManager Plot = null!;

    /// <summary>The background noises of the rooms. They are turned off during the last cut-scene.</summary>
    public Node[] BG_S = [];

    /// <summary>Holds one button, which skips the last cut-scene.</summary>
    public Node[] Skips = [];

    /// <summary>Moves the paper balloons in the cabin: its clip "rise" lets them rise.</summary>
    public Animator WarmAir = null!;

    /// <summary>The light of the toy theatre, as it is seen from the first room. Its clip "call" draws the player's attention to the theatre.</summary>
    public Animator ToyGlow = null!;

    private bool _haveBalloonsRisen;

    /// <summary>Saves that the player has picked up a crystal. Also puts it into the inventory if it isn't on its way there already.</summary>
    public void CollectCrystalToInventory([IdOf(typeof(InventoryObjects))] int id)
    {
        Things.MoveInventoryObjectToSlot(id);
        SaveFlag($"CollectCrystalToInventory{id}");
    }

    /// <summary>Closes the stage moon once all four quarters are in its frame; then it can be lifted. Called for each quarter.</summary>
    public void BG_1_AllPieceDragged()
    {
        if (!HasWholeMoon)
            return;
        PlayOnce(Part.Frame, MoonCloses);
        AllowDrop(Part.Frame, MoonRises);
    }

    /// <summary>Opens the trunk. Called when the puzzle of the four small moons on its front is solved.</summary>
    public void BG1SolvingCompleted()
    {
        DoAndSave("BG1SolvingCompleted");
        SelectHint(Hint.Trunk);
        OpenCloseUp(View.Trunk);
    }

    /// <summary>Opens the curtain of the toy theatre. Called when the player has put the doll onto the theatre's swing.</summary>
    public void DollPacedAnim()
    {
        CloseUps.CloseAllZoomShots();
        DoAndSave("DollPlaced");
        OpenCloseUp(View.Toy); // Opened again at once, because the player goes on there.
    }

    /// <summary>
    /// Lets the paper balloons rise, if the grating is open and they haven't risen yet. Called when the player closes the close-up of the grating.
    /// </summary>
    public void LetBalloonsRise()
    {
        if (_haveBalloonsRisen || !IsPlayed(Part.Grating))
            return;
        _haveBalloonsRisen = true;
        WarmAir.Play("rise");
    }

    /// <summary>Closes the close-up of the moon's heart after a moment. Called when all four crystals are in it, so that nothing is left to do there.</summary>
    public void LeaveHeart() => CloseUps.CloseAllZoomShots(HeartbeatSeconds);

    /// <summary>
    /// Lets the toy theatre glow and sound, so that the player goes there next. Called when the player closes the close-up of the moon's heart. Does nothing
    /// before the last crystal is in the heart, or after the theatre's curtain has opened.
    /// </summary>
    public void LetToyCall()
    {
        if (IsPlayed(Part.Heart, LastCrystal) && !IsPlayed(Part.Curtain))
            ToyGlow.Play("call");
    }

    /// <summary>Opens the cloud above the sheets of tin. Called when the puzzle of these sheets is solved.</summary>
    public void orderSolvingCompleted()
    {
        DoAndSave("orderSolvingCompleted");
        SelectHint(Hint.Storm);
        OpenCloseUp(View.Storm);
    }

    /// <summary>Closes the window with the puzzle of the play's plot, and opens the trap door. Called when the puzzle is solved.</summary>
    public void OnPuzzleCompleded()
    {
        CloseUps.CloseAllZoomShots();
        EndPlot();
        Plot.PuzzleClose(true);
        PlayOnce(Part.Hatch);
        SaveFlag("PuzzleCompled");
    }

    /// <summary>Opens the trap door a little, and shuts it again. Called when the player taps it before the puzzle that opens it is solved.</summary>
    /// <param name="onPlayAnimation">Component of the trap door that plays this.</param>
    public void DoorAnim(OnPlayAnimation onPlayAnimation) => onPlayAnimation.PlayAnimation(0);

    /// <summary>Turns the sky of the toy theatre, once a sun is in each of its two towers. Called for each sun.</summary>
    public void RedAndYellowGemPlaced()
    {
        if (HasBothSuns)
            PlayOnce(Part.Suns, SkyTurns);
    }

    /// <summary>Opens the grating. Called when its puzzle is solved.</summary>
    public void SlideSolvingCompleted()
    {
        EndGrating();
        SelectHint(Hint.Grating);
        PlayOnce(Part.Grating);
        SaveFlag("SlideSolvingCompleted");
    }

    /// <summary>Opens the cabin's cupboard. Called when its lock is solved.</summary>
    public void BG3SolvingCompleted()
    {
        DoAndSave("BG3SolvingCompleted");
        SelectHint(Hint.Cupboard);
        OpenCloseUp(View.Cupboard);
    }

    public void FinalCutSceneStarted()
    {
        PlayEnding(Ending, "", Skips[0]);
        SaveFlag("FinalCutSceneStarted");
    }

    /// <summary>
    /// Shows the first task as done. Called when the moon is whole. Called again when it rises, for games saved by an older version, which didn't make the
    /// first call.
    /// </summary>
    public void Task_1_Completed() => DoAndSave("Task_1_Completed");

    /// <summary>Shows the second task as done. Called when the player climbs up to the trap door.</summary>
    public void Task_2_Completed() => DoAndSave("Task_2_Completed");

    /// <summary>Turns the background noises of the rooms on or off.</summary>
    /// <param name="isOn">True turns them on.</param>
    public void BG_Sounds(bool isOn)
    {
        foreach (Node air in BG_S)
            air.IsOn = isOn;
    }
}
