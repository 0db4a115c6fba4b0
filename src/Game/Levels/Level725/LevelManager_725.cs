namespace Quor_Common.Quor_Level_725;

/// <summary>
/// The script of the tenth level. A parrot has eaten an act of a play, and recites it only when a certain bell rings. To find the bell, the player gets past
/// the fish market and through a cardboard temple with traps, and solves a puzzle in a net loft.
/// </summary>
public sealed partial class LevelManager_725 : LevelScript
{
    private const float TaskDelaySeconds = 0.5f;
    private const int Mended = 1, FlyAway = 1; // Second steps of the net and the parrot.

    /// <summary>Moves the pendant that the market's balance has thrown up into the player's inventory.</summary>
    public void BG1_AutoCollectthePendent() => Things.MoveInventoryObjectToSlot(Thing.Pendant);

    /// <summary>Shows the mended net, with a fish in it. Called when the net's puzzle is solved.</summary>
    public void BG1_PuzzleHasCompleted() => OpenCloseUpAndPlay(View.Net, Part.Net, Mended);

    /// <summary>Shows how the pelican burps. Called when the player has given it the fish.</summary>
    public void BG1_FishHasDropped() => OpenCloseUpAndPlay(View.Pelican, Part.Burp);

    /// <summary>Lets the parrot fly away from the balance. Called when the pelican has burped.</summary>
    public void BG1_ParrotFlyAway() => PlayInRoom(Part.Parrot, FlyAway);

    /// <summary>Starts the temple's trap with the spear. Called when the player has put the pendant into the stone face.</summary>
    public void BG2_SpearRunnigAnim() => PlayInRoom(Part.Spear);

    /// <summary>Starts the temple's trap with the boulder. Called when the player has put the weight into the pan.</summary>
    public void BG2_StoneRunnigAnim() => PlayInRoom(Part.Stone);

    /// <summary>Opens the temple's gate, and the whole temple falls over. Called when the player has turned the gate's doorknob.</summary>
    public void BG2_DoorOpenAnim() => PlayInRoom(Part.Door);

    /// <summary>Shows how the box with the bell comes down from the roof. Called when the puzzle with the baskets is solved.</summary>
    public void BG3_SolvingHasCompleted() => OpenCloseUpAndPlay(View.Box, Part.Box);

    /// <summary>Lets the key of the box fall to the floor. Called when the player has cut the cord from which it hangs.</summary>
    public void BG3_KeyDropped() => PlayInRoom(Part.Key);

    /// <summary>Shows the first task as done. Called when the temple has fallen over.</summary>
    public void TaskHasCompleted() => Later(TaskDelaySeconds, callaterfirsttask);

    /// <summary>Shows the second task as done, after which the last cut-scene starts. Called when the player has rung the bell.</summary>
    public void TaskHasCompleted2()
    {
        SaveFlag("TaskHasCompleted2");
        Later(TaskDelaySeconds, callatersecondtask);
    }

    public void callaterfirsttask() => EndTask(0, 1);

    public void callatersecondtask() => EndTask(1, -1);

    /// <summary>Closes the open close-up. Then plays a step of an object in the room, unless that step was played before.</summary>
    /// <param name="part">Id of the object in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="step">Id of the step in the object's <see cref="Animations.AnimationTypes"/>.</param>
    private void PlayInRoom(int part, int step = 0)
    {
        CloseUps.CloseCurrentZoomShot();
        PlayOnce(part, step);
    }
}
