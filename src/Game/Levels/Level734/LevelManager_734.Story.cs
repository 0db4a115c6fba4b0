namespace Quor_Common.Quor_Level_734;

/// <summary>What the level remembers, in the order in which it comes back, and the steps that handlers and the way back share.</summary>
public sealed partial class LevelManager_734
{
    // Steps of the moon's frame, of the two towers, and of her heart.
    private const int Quarters = 4, MoonCloses = 4, MoonRises = 5;
    private const int SkyTurns = 2, LastCrystal = 3;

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
        new("orderSolvingCompleted", LetCloudOpen),
        new("DollPlaced", () => PlayOnce(Part.Curtain)),
        new("PuzzleCompled", ReturnToHatch),
        new("RedAnsYellowPlaced", RedAndYellowGemPlaced, IsFromScene: true),
        new("SlideSolvingCompleted", ReturnToGrating),
        new("BG3SolvingCompleted", LetCupboardOpen),
    ];

    private bool HasWholeMoon => Enumerable.Range(0, Quarters).All(quarter => IsPlayed(Part.Frame, quarter));

    private bool HasBothSuns => IsPlayed(Part.Suns) && IsPlayed(Part.Suns, 1);

    private void LetTrunkOpen()
    {
        CompleteHints(Hint.Moons);
        AllowPlay(Part.Trunk);
    }

    private void LetCloudOpen()
    {
        CompletePuzzleHints(Hint.Weather, Hint.Storm, Hint.Doll);
        AllowPlay(Part.Cloud);
    }

    private void EndPlot()
    {
        CompletePuzzleHints(Hint.Plot, Hint.Plot, Hint.Ladder);
    }

    private void ReturnToHatch()
    {
        EndPlot();
        PlayOnce(Part.Hatch);
    }

    private void EndGrating()
    {
        CompletePuzzleHints(Hint.Plates, Hint.Grating, Hint.MorningSun);
    }

    private void ReturnToGrating()
    {
        EndGrating();
        AllowPlay(Part.Grating);
    }

    private void LetCupboardOpen()
    {
        CompletePuzzleHints(Hint.CupboardLock, Hint.Cupboard, Hint.EveningSun);
        AllowPlay(Part.Cupboard);
    }
}
