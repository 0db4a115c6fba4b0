namespace Quor_Common.Quor_Level_734;

/// <summary>What the level remembers, in the order in which it comes back, and the steps that handlers and the way back share.</summary>
public sealed partial class LevelManager_734
{
    // Steps of the moon's frame, and of the two towers.
    private const int Quarters = 4, MoonCloses = 4, MoonRises = 5;
    private const int SkyTurns = 2;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("Task_1_Completed", () => EndTask(0, 1)),
        new("Task_2_Completed", () => EndTask(1, -1)),
        new("FinalCutSceneStarted", FinalCutSceneStarted),
        new("AllPiecePlaced", BG_1_AllPieceDragged, IsFromScene: true),
        new("CollectCrystalToInventory3", () => Give(Thing.CrystalWaves)),
        new("CollectCrystalToInventory4", () => Give(Thing.CrystalWind)),
        new("CollectCrystalToInventory5", () => Give(Thing.CrystalThunder)),
        new("CollectCrystalToInventory6", () => Give(Thing.CrystalAsh)),
        new("BG1SolvingCompleted", LetTrunkOpen),
        new("BG1SolvingHintViewed", LetMoonsTurn),
        new("ClueViewdBG_1", () => bg1side = true),
        new("orderSolvingCompleted", LetCloudOpen),
        new("orderClue", LetSheetsThunder),
        new("ClueViewd_order", () => orderside = true),
        new("DollPlaced", () => PlayOnce(Part.Curtain)),
        new("PuzzleCompled", ReturnToHatch),
        new("RedAnsYellowPlaced", RedAndYellowGemPlaced, IsFromScene: true),
        new("SlideSolvingCompleted", ReturnToGrating),
        new("SlideClue", LetPlatesSlide),
        new("ClueViewd_Slide", () => slideside = true),
        new("BG3SolvingCompleted", LetCupboardOpen),
        new("BG3Clue", () => Unlock(BG3SymbolSolving, BG3SymbolSolving_Base)),
        new("ClueViewd_BG3", () => bg3side = true),
    ];

    private bool HasWholeMoon => Enumerable.Range(0, Quarters).All(quarter => IsPlayed(Part.Frame, quarter));

    private bool HasBothSuns => IsPlayed(Part.Suns) && IsPlayed(Part.Suns, 1);

    private void LetTrunkOpen()
    {
        CompleteHints(Hint.Moons);
        LetPlay(Part.Trunk);
    }

    private void LetMoonsTurn()
    {
        BG1Solvingbutton.Hide();
        BG1Solving_Auto.CanPlaySolving = true;
        BG1SymbolSolving.CanShowSolvingCanvas = true;
    }

    private void LetCloudOpen()
    {
        CompleteHints(Hint.Weather);
        SetNextHint(Hint.Storm, Hint.Doll);
        LetPlay(Part.Cloud);
    }

    private void LetSheetsThunder()
    {
        orderSolving_Manage.CanPlay = true;
        OrderSolving.CanShowSolvingCanvas = true;
    }

    private void EndPlot()
    {
        CompleteHints(Hint.Plot);
        SetNextHint(Hint.Plot, Hint.Ladder);
    }

    private void ReturnToHatch()
    {
        EndPlot();
        PlayOnce(Part.Hatch);
    }

    private void EndGrating()
    {
        CompleteHints(Hint.Plates);
        SetNextHint(Hint.Grating, Hint.MorningSun);
    }

    private void ReturnToGrating()
    {
        EndGrating();
        LetPlay(Part.Grating);
    }

    private void LetPlatesSlide()
    {
        SOlvingObj.Show();
        textobj.Hide();
        SlideSolving_manage.CanPlay = true;
        SlideSolving.CanShowSolvingCanvas = true;
    }

    private void LetCupboardOpen()
    {
        CompleteHints(Hint.CupboardLock);
        SetNextHint(Hint.Cupboard, Hint.EveningSun);
        LetPlay(Part.Cupboard);
    }
}
