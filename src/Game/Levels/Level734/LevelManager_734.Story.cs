namespace Quor_Common.Quor_Level_734;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_734
{
    private const int Quarters = 4; // Of the stage moon. Steps 0 to 3 of its frame are the quarters that the player puts in.
    private const int MoonCloses = 4, MoonRises = 5; // The next steps of the frame.
    private const int SkyTurns = 2; // Step of the toy theatre's towers, after the two suns.
    private const int LastCrystal = 3; // Step of the moon's heart.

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

    /// <summary>Whether all four quarters of the moon are in its frame.</summary>
    private bool HasWholeMoon => Enumerable.Range(0, Quarters).All(quarter => IsPlayed(Part.Frame, quarter));

    /// <summary>Whether both suns are in the towers of the toy theatre.</summary>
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
        _haveBalloonsRisen = IsPlayed(Part.Grating);
        AllowPlay(Part.Grating);
    }

    private void LetCupboardOpen()
    {
        CompletePuzzleHints(Hint.CupboardLock, Hint.Cupboard, Hint.EveningSun);
        AllowPlay(Part.Cupboard);
    }
}
