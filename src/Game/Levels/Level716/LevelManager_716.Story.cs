namespace Quor_Common.Quor_Level_716;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_716
{
    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("IsOldCutscneHasEnded0", ReturnToSecondCutscene),
        new("IsFirstCutscneHasEnded1", ReturnToWelcome),
        new("IsDiaologuPlayed", EndIntro, IsFromScene: true),
        new("BG1kudaHasDropped", AllowHotFood),
        new("BG1TableHasFilled0", ReturnFood, IsFromScene: true),
        new("BG1TableHasFilled1", ReturnFood, IsFromScene: true),
        new("BG1TableHasFilled2", ReturnFood, IsFromScene: true),
        new("BG1TableHasFilled3", ReturnFood, IsFromScene: true),
        new("BG1TableHasFilled4", ReturnFood, IsFromScene: true),
        new("BG1TableHasFilled6", () => DropitemintheTable++, IsFromScene: true),
        new("BG1TableHasFilled5", ReturnLastFood, IsFromScene: true),
        new("BG1SolvinghasCompleted", () => AllowPlay(Part.Cupboard), IsFromScene: true),
        new("BG2CuttingBladeHasDropped", () => Steps.SetFollowOrder(Part.Slicer, false)),
        new("BG2PuzzleHasCompleted", () => AllowPlay(Part.Chest)),
        new("BG3NumSolvinghasCompleted", () => AllowPlay(Part.Case), IsFromScene: true),
        new("BG3CustomSolvinghasCompleted", () => AllowPlay(Part.Cabinet)),
        new("BG3LaderAMoved", () => ReturnToLadder(Part.HatBox, View.HatBox), IsFromScene: true),
        new("BG3LaderBMoved", () => ReturnToLadder(Part.Hatch, View.Hatch), IsFromScene: true),
        new("MiniGameHasCompleted", () => ReturnToEnding(0, ShowFinalCutscne)),
    ];

    /// <summary>Shows the task as done if the bell was rung. The player may have left before that was shown.</summary>
    protected override void Begin()
    {
        if (IsPlayed(Part.Bell))
            EndTask(0, -1);
    }

    private void ReturnFood()
    {
        DropitemintheTable++;
        CountFood();
    }

    private void ReturnLastFood()
    {
        ReturnFood();
        ShowBellWhenFull();
    }

    /// <summary>Opens the close-up to which a pushed ladder leads, if the player left the level before seeing it.</summary>
    /// <param name="lid">Id of an object that opens as soon as the close-up is shown. If it has opened, the player has seen the close-up.</param>
    /// <param name="closeUp">Id of the close-up.</param>
    private void ReturnToLadder(int lid, int closeUp)
    {
        if (!IsPlayed(lid))
            OpenCloseUp(closeUp);
    }
}
