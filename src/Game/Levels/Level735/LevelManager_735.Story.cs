namespace Quor_Common.Quor_Level_735;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_735
{
    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("Bg1DoorAnima", () => PlayOnce(Part.StageDoor), IsFromScene: true),
        new("Bg2solvingComplete", () => AllowPlay(Part.Star)),
        new("Bg2ArrowRight", () => PlayOnce(Part.Cues, Right)),
        new("Bg2Arrowleft", () => PlayOnce(Part.Cues, Left)),
        new("Bg2curtainRight", ReturnToRight),
        new("Bg2curtainLetf", ReturnToLeft),
        new("Bg2curtainFront", ReturnToFront),
        new("CandledropTrue", () => AllowDrop(Part.Candle)),
        new("Bg3DoorOpen", () => PlayOnce(Part.Palace, DoorOpens), IsFromScene: true),
        new("PLayPalaceAnim", ReturnToPalace, IsFromScene: true),
        new("Task1_1", () => EndTask(0, 1), IsFromScene: true),
        new("Task2_2", EndLastAct, IsFromScene: true),
        new("StartingcutsceneHasEnd", () => LeaveCutscene(Opening, cutsceneSkip)),
        new("EndingCutsceneStart", EndingCutsceneStart),
        new("puzzleHasCompleted", () => AllowPlay(Part.Floor)),
    ];

    private void ReturnToRight()
    {
        IsRightCurtain = true;
        PlayOnce(Part.Curtains, Right);
    }

    private void ReturnToLeft()
    {
        isLeftCurtain = true;
        PlayOnce(Part.Curtains, Left);
    }

    private void ReturnToFront()
    {
        AllowFootlightRemark();
        if (IsPlayed(Part.Curtains, Front))
            return;
        PlayOnce(Part.Curtains, Front);
        Hintcompletd();
    }

    /// <summary>Lets the palace rise if the player left the level before it had. Does nothing if the palace's door isn't open.</summary>
    private void ReturnToPalace()
    {
        if (IsPlayed(Part.Palace, DoorOpens))
            PlayOnce(Part.Palace, PalaceRises);
    }
}
