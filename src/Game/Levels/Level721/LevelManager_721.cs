using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// Lighting the Spider: a trolley out of a dark yard, then a chandelier that must hang, see and burn.
/// What brings it back is in LevelManager_721.Story.cs.
/// </summary>
public sealed partial class LevelManager_721 : LevelScript
{
    private const int Causeway = 1, Gallery = 2;
    private const float BeforeGame = 1, BeforeTask = 0.5f;

    /// <summary>The opening.</summary>
    public Node Game_0 = null!;

    /// <summary>The trolley's lever, which opens its game again.</summary>
    public Node BG2B = null!;

    public Node EndScene = null!;
    public MiniGameManager miniGameManager = null!;

    /// <summary>The gas meter.</summary>
    public PuzzleManager puzzleManager = null!;

    /// <summary>What the trolley still lacks: its rail, its oil.</summary>
    public int ActBG2 => (IsPlayed(Part.Gap) ? 0 : 1) + (IsPlayed(Part.Trolley) ? 0 : 1);

    public void BaseSolvingCompleted()
    {
        CompletePuzzleHints(Hint.StoreLock, Hint.Store, Hint.OilCan);
        SelectHint(Hint.Store);
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.Store);
    }

    /// <summary>The trolley has got one of the two things that it needs. A step may tell so twice, so the steps are counted.</summary>
    public void MiniGameON()
    {
        if (ActBG2 == 1)
            SaveFlag("MiniGameON1");
        if (ActBG2 != 0 || IsPlayed(Part.Departure))
            return;
        SaveFlag("MiniGameON");
        Later(BeforeGame, MINI);
    }

    public void MINI()
    {
        miniGameManager.MiniGameOpen();
        BG2B.Show();
    }

    public void MiniCompleted()
    {
        BaseLevelManager.InventoryObjectManager?.RemoveInventoryObject(Thing.OilCan);
        BaseLevelManager.ChangeToBG(Causeway);
        Later(BeforeTask, TaskOneCompleted);
    }

    public void CollectKey() => BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.Key);

    public void CollectPendant() => BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.Prism);

    /// <summary>The arrow is through the ring.</summary>
    public void ArrowHit()
    {
        CompleteHints(Hint.Fire);
        OpenCloseUpAndPlay(View.FarPost, Part.FarPost);
    }

    public void BG2SolvingCompleted()
    {
        CompletePuzzleHints(Hint.Lens, Hint.LensHouse, Hint.Crank);
        SelectHint(Hint.LensHouse);
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.LensHouse);
    }

    /// <summary>The penny has dropped.</summary>
    public void puzzleCompleted()
    {
        CompleteHints(Hint.Coin);
        OpenCloseUpAndPlay(View.Meter, Part.Meter, 1);
    }

    public void BG3SolvingCompleted()
    {
        CompletePuzzleHints(Hint.DrawerLock, Hint.Drawer, Hint.Prism);
        SelectHint(Hint.Drawer);
        AllowPlay(Part.Drawer);
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.DrawerOpen, false);
    }

    /// <summary>The Spider has its eye.</summary>
    public void CanFire()
    {
        SaveFlag("CanFire");
        LetStrike();
    }

    public void FireSpidy()
    {
        CompleteHints(Hint.Striker);
        OpenCloseUpAndPlay(View.Spider, Part.Arms, 1);
    }

    public void TaskOneCompleted() => EndTask(0, 1);

    public void TaskTwoCompleted() => EndTask(1, -1);

    public void LevelEndInvoke() => EndScene.Show();

    private void LetStrike() => BaseLevelManager.InnerPanelManager!.FindInnerPanel(Panel.Striker)!.CanClick = true;
}
