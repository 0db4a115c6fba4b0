using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// The script of the first level. The player looks for breakfast in a hall, a yard and a larder, lays the table, rings a bell, and serves five guests.
/// The cook then tells where a ship has gone.
/// </summary>
public sealed partial class LevelManager_716 : LevelScript
{
    /// <summary>How many things belong on the table: the food, and an iron sea-horse on which hot dishes stand.</summary>
    public const int ThingsOnTable = Food + 1;

    /// <summary>How many pieces of food belong on the table: soup, tea, jam, cheese, and bread twice.</summary>
    public const int Food = 6;

    private const int StepsOfTask = 6; // For the progress bar, laying the table and serving the guests each count as much as six steps.

    // The bell, and the latch of the hatch through which the guests are served. Both are shown when the table is full.
    public Node BTN1 = null!;
    public Node BTN2 = null!;

    /// <summary>The last line of the menu on the slate. Shown when all the food is on the table.</summary>
    public Node textrestri = null!;

    public MiniGameManager BreakfastWindow = null!;

    /// <summary>How many of the <see cref="ThingsOnTable"/> are on the table.</summary>
    public int DropitemintheTable { get; private set; }

    /// <summary>How many of the six pieces of <see cref="Food"/> are on the table.</summary>
    public int alkhgd { get; private set; }

    protected internal override int OwnProgressSteps => 2 * StepsOfTask;

    /// <summary>Allows the player to put soup and tea on the table. Called when the iron sea-horse is put there, on which hot dishes stand.</summary>
    public void BG1kudaHasDropped() => DoAndSave("BG1kudaHasDropped");

    /// <summary>Saves the flag of a thing that the player has put on the table. After the last one, shows the bell, and the latch of the hatch.</summary>
    public void BG1TableHasFilled([Flag(FlagUse.Written)] string flag)
    {
        SaveFlag(flag);
        DropitemintheTable++;
        ShowBellWhenFull();
    }

    /// <summary>
    /// Counts food that is put on the table. After the last, completes the menu on the slate. Called right after <see cref="BG1TableHasFilled"/>.
    /// </summary>
    /// <param name="flag">The flag of this food, which saved games have if it is on the table. The other method has saved it already.</param>
    public void RestritextOn([Flag(FlagUse.Written)] string flag)
    {
        SaveFlag(flag);
        CountFood();
    }

    /// <summary>Shows the bell and the latch of the hatch, if the table is full. Called when the close-up of the table opens.</summary>
    public void BG1AllHasFilledinthetable() => ShowBellWhenFull();

    /// <summary>Does nothing: the scene itself changes all that follows when the barnacles are scraped off the brass plate.</summary>
    public void OnScraperArea() { }

    /// <summary>Shows the level's only task as done, and moves the progress bar on. Called when the player rings the bell.</summary>
    public void taskonehascompleted()
    {
        AddProgress(StepsOfTask);
        EndTask(0, -1);
    }

    /// <summary>Opens the mini-game in which the guests get their breakfast, unless it is won already. Called when all tasks were shown as done.</summary>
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

    public void BG2CuttingBladeHasDropped() => DoAndSave("BG2CuttingBladeHasDropped");

    public void BG3NumSolvinghasCompleted() => OpenCloseUpAndPlay(View.Case, Part.Case);

    public void BG3CustomSolvinghasCompleted() => OpenCloseUpAndPlay(View.Cabinet, Part.Cabinet);

    public void BG3CustomSolvingpieceHasDropped() => OpenCloseUp(View.Board);

    private void AllowHotFood()
    {
        AllowDrop(Part.HotThings, 1);
        AllowDrop(Part.HotThings, 2);
    }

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
