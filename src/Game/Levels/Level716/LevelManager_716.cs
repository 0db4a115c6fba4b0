using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Breakfast for a missing sea: seven things on the table, a bell, five guests. What brings it back is in LevelManager_716.Story.cs,
/// the cut-scenes are in LevelManager_716.Cutscenes.cs.
/// </summary>
public sealed partial class LevelManager_716 : LevelScript
{
    /// <summary>Six kinds of food, and the iron sea-horse under the hot ones.</summary>
    public const int ThingsOnTable = 7, Food = 6;

    private const int StepsOfTask = 6; // Each of the level's two goals counts as much as six steps.

    // Shown when the table is full: the bell, and the latch of the serving hatch.
    public Node BTN1 = null!;
    public Node BTN2 = null!;

    /// <summary>The end of the menu, shown when all the food is there.</summary>
    public Node textrestri = null!;

    public MiniGameManager BreakfastWindow = null!;

    /// <summary>How many things lie on the table.</summary>
    public int DropitemintheTable { get; private set; }

    /// <summary>How much of it can be eaten.</summary>
    public int alkhgd { get; private set; }

    protected internal override int OwnProgressSteps => 2 * StepsOfTask;

    public void BG1kudaHasDropped()
    {
        SaveFlag("BG1kudaHasDropped");
        LetHotThingsDrop();
    }

    public void BG1TableHasFilled([Flag(FlagUse.Written)] string flag)
    {
        SaveFlag(flag);
        DropitemintheTable++;
        ShowBellWhenFull();
    }

    public void RestritextOn([Flag(FlagUse.Written)] string flag)
    {
        SaveFlag(flag);
        CountFood();
    }

    /// <summary>The table is looked at.</summary>
    public void BG1AllHasFilledinthetable() => ShowBellWhenFull();

    /// <summary>The plate is clean. The story needs nothing more.</summary>
    public void OnScraperArea() { }

    /// <summary>The bell was rung.</summary>
    public void taskonehascompleted()
    {
        AddProgress(StepsOfTask);
        EndTask(0, -1);
    }

    /// <summary>The phone has ticked the table off. The first guest has waited long enough.</summary>
    public void OpenHatch()
    {
        if (!BreakfastWindow.IsOver)
            BreakfastWindow.MiniGameOpen();
    }

    public void BG1MinigameHasCompleted()
    {
        AddProgress(StepsOfTask);
        Later(0.5f, ShowFinalCutscne);
    }

    public void BG1SolvingHasCompleted() => OpenCloseUpAndPlay(View.Cupboard, Part.Cupboard);

    public void BG2PuzzleHasCompleted() => OpenCloseUpAndPlay(View.Chest, Part.Chest);

    public void BG2CuttingBladeHasDropped()
    {
        SaveFlag("BG2CuttingBladeHasDropped");
        LetSlice();
    }

    public void BG3NumSolvinghasCompleted() => OpenCloseUpAndPlay(View.Case, Part.Case);

    public void BG3CustomSolvinghasCompleted() => OpenCloseUpAndPlay(View.Cabinet, Part.Cabinet);

    public void BG3CustomSolvingpieceHasDropped() => OpenCloseUp(View.Board);

    private void LetHotThingsDrop()
    {
        AllowDrop(Part.HotThings, 1);
        AllowDrop(Part.HotThings, 2);
    }

    private void LetSlice() => BaseLevelManager.AnimationManager!.SetFollowOrder(Part.Slicer, false);

    private void CountFood()
    {
        alkhgd++;
        if (alkhgd == Food)
            textrestri.Show();
    }

    private void ShowBellWhenFull()
    {
        if (DropitemintheTable != ThingsOnTable)
            return;
        BTN1.Show();
        BTN2.Show();
    }
}
