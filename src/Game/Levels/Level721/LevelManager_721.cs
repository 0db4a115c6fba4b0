using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// The script of the sixth level, in which the player lights the first lamp of a road over the sea floor. They repair a trolley and drive it out of a dark
/// lamp yard. Beside the causeway lies the Spider, an iron chandelier: the player cleans it, winches it up, gives it a prism and lights it.
/// </summary>
public sealed partial class LevelManager_721 : LevelScript
{
    private const int Causeway = 1, Gallery = 2;
    private const float GameDelaySeconds = 1, TaskDelaySeconds = 0.5f;

    /// <summary>Holds the opening cut-scene and the dialogue after it.</summary>
    public Node Game_0 = null!;

    /// <summary>The lever on the trolley. It opens the trolley's mini-game again after the player has closed it.</summary>
    public Node BG2B = null!;

    /// <summary>The cut-scene that ends the level.</summary>
    public Node EndScene = null!;

    /// <summary>The window of the mini-game in which the player gives the trolley its orders.</summary>
    public MiniGameManager miniGameManager = null!;

    /// <summary>The window of the puzzle with the penny in the gas meter.</summary>
    public PuzzleManager puzzleManager = null!;

    /// <summary>How many of the two things that the trolley needs are missing: a piece of rail before it, and oil.</summary>
    public int ActBG2 => (IsPlayed(Part.Gap) ? 0 : 1) + (IsPlayed(Part.Trolley) ? 0 : 1);

    /// <summary>Opens the oil store. Called when its lock is solved.</summary>
    public void BaseSolvingCompleted()
    {
        CompletePuzzleHints(Hint.StoreLock, Hint.Store, Hint.OilCan);
        SelectHint(Hint.Store);
        CloseUps.CloseCurrentZoomShot();
        PlayOnce(Part.Store);
    }

    /// <summary>
    /// Opens the trolley's mini-game, if the rail is laid and the trolley is oiled. Called after each of the two; a second call for the same one does no harm.
    /// </summary>
    public void MiniGameON()
    {
        if (ActBG2 == 1)
            SaveFlag("MiniGameON1");
        if (ActBG2 != 0 || IsPlayed(Part.Departure))
            return;
        SaveFlag("MiniGameON");
        Later(GameDelaySeconds, MINI);
    }

    /// <summary>Opens the trolley's mini-game, and shows the lever that opens it again.</summary>
    public void MINI()
    {
        miniGameManager.MiniGameOpen();
        BG2B.Show();
    }

    /// <summary>
    /// Takes the oil can from the player, and shows the causeway, then the first task as done. Called when the trolley has driven out of the yard.
    /// </summary>
    public void MiniCompleted()
    {
        Things.RemoveInventoryObject(Thing.OilCan);
        BaseLevelManager.ChangeToBG(Causeway);
        Later(TaskDelaySeconds, TaskOneCompleted);
    }

    /// <summary>Moves the key that has fallen out of the chandelier into the player's inventory.</summary>
    public void CollectKey() => Things.MoveInventoryObjectToSlot(Thing.Key);

    /// <summary>Moves the prism from the opened drawer into the player's inventory.</summary>
    public void CollectPendant() => Things.MoveInventoryObjectToSlot(Thing.Prism);

    /// <summary>Shows how the arrow with the rope hits the post across the water. Called when the player has shot it.</summary>
    public void ArrowHit()
    {
        CompleteHints(Hint.Fire);
        OpenCloseUpAndPlay(View.FarPost, Part.FarPost);
    }

    /// <summary>Opens the lens house, behind which hangs a crank. Called when the lens is put together.</summary>
    public void BG2SolvingCompleted()
    {
        CompletePuzzleHints(Hint.Lens, Hint.LensHouse, Hint.Crank);
        SelectHint(Hint.LensHouse);
        CloseUps.CloseCurrentZoomShot();
        PlayOnce(Part.LensHouse);
    }

    /// <summary>Shows the gas meter, and lets the gas lights in the gallery go on. Called when the penny is in the meter's slot.</summary>
    public void puzzleCompleted()
    {
        CompleteHints(Hint.Coin);
        OpenCloseUpAndPlay(View.Meter, Part.Meter, 1);
    }

    /// <summary>Shows the open drawer in the gallery, with the prism in it. Called when the drawer's lock is solved.</summary>
    public void BG3SolvingCompleted()
    {
        CompletePuzzleHints(Hint.DrawerLock, Hint.Drawer, Hint.Prism);
        SelectHint(Hint.Drawer);
        AllowPlay(Part.Drawer);
        Panels.OpenNewInnerPanel(Panel.DrawerOpen, false);
    }

    /// <summary>Allows the player to open the box with the flint wheel. Called when they put the prism into the chandelier.</summary>
    public void CanFire()
    {
        SaveFlag("CanFire");
        AllowStriker();
    }

    /// <summary>Shows how the chandelier catches fire. Called when the player has struck the flint wheel.</summary>
    public void FireSpidy()
    {
        CompleteHints(Hint.Striker);
        OpenCloseUpAndPlay(View.Spider, Part.Arms, 1);
    }

    public void TaskOneCompleted() => EndTask(0, 1);

    public void TaskTwoCompleted() => EndTask(1, -1);

    /// <summary>Starts the cut-scene that ends the level.</summary>
    public void LevelEndInvoke() => EndScene.Show();

    private void AllowStriker() => Panels.FindInnerPanel(Panel.Striker)!.CanClick = true;
}
