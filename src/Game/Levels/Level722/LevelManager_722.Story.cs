namespace Quor_Common.Quor_Level_722;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_722
{
    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("Breadrag", LetRatRun, IsFromScene: true),
        new("ResinwoodCollect", () => Give(Thing.ResinWood), IsFromScene: true),
        new("ResinWooDrop", () => AllowDrop(Part.Rat, Eat), IsFromScene: true),
        new("stonemove", () => AllowDrop(Part.Wheel)),
        new("Bread2Drag", ReturnToScales),
        new("LastBreadrag", () => PlayOnce(Part.Rat, Climb), IsFromScene: true),
        new("keyratview", keyratView, IsFromScene: true),
        new("BgBowldrag", () => AllowDrop(Part.Paddle)),
        new("SolvingCompleted", () => AllowPlay(Part.Spout)),
        new("Bowl drag", ReturnToBird, IsFromScene: true),
        new("puzzleCompleted", () => AllowPlay(Part.FlowerBox)),
        new("Compass_Collected", () => IsCompassCollected = true),
        new("clueview", clueview),
        new("Bg1texsTART", ReturnToOpening, IsFromScene: true),
        new("Moneydrag", () => AllowDrop(Part.Plate)),
        new("meneyHasDraged", ReturnToChange, IsFromScene: true),
        new("hintcompleted", () => CompleteHints(Hint.Drink, Hint.Ladder)),
        new("isTask_1", () => Istext = isTask = true),
        new("task1", task1, IsFromScene: true),
        new("IsCoinBagCollected_1", () => IsCoinbagCollected = true),
        new("IsladderDown_1", ReturnToLastTask),
        new("BG1TextENDD", ReturnToWayIn, IsFromScene: true),
        new("Bg1CutscneHasEnd", ReturnFromWayIn),
        new("EndingCutsceneHaStart", EndingCutsceneHaStart),
        new("BG3BOWLTextOn", () => Steps.SetCanShowText(Part.Paddle)),
    ];

    private void ReturnToScales()
    {
        AllowDrop(Part.Scales, TakeCrust);
        PlayOnce(Part.Rat, GoToScales);
    }

    private void ReturnToBird()
    {
        if (!IsPlayed(Part.Cormorant, Drink))
            BowldragBirdfly();
    }

    private void ReturnToOpening()
    {
        if (!WasSaved("Bg1textEnd"))
            Calldelay();
    }

    private void ReturnToChange()
    {
        if (!WasSaved("BG1TextENDD"))
            moneydragText();
    }

    private void ReturnToLastTask()
    {
        IsladderDown = true;
        if (IsCoinbagCollected)
            ReturnToEnding(1, EndingCutsceneHaStart);
    }

    private void ReturnToWayIn()
    {
        if (!WasSaved("Bg1CutscneHasEnd"))
            ShowWayIn();
    }

    private void ReturnFromWayIn()
    {
        IstartingCutScene = true;
        if (!WasSaved("bg2textendd"))
            PLayconvo();
    }
}
