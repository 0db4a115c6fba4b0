namespace Quor_Common.Quor_Level_718;

/// <summary>Chooses the next hint in the dyehouse where the order of the list alone would mislead. Hints are called as in hints.scene.</summary>
public sealed class HintManager_718 : NewBaseHintManager
{
    public BaseNumberSolving Bg1basesolving = null!;
    public BaseNumberSolving bg2basenumsolving = null!;
    public BaseNumberSolving bg3basenumsolving = null!;
    public SolvingManager BG1numSolvingManager = null!;
    public SolvingManager Bg2CustomSolManager = null!;
    public SolvingManager Bg2numsolvingManager = null!;
    public SolvingManager bg3numsolvingmanager = null!;

    /// <summary>Whoever stands before the vats with empty hands is sent back to the steps.</summary>
    public override void ShowBGHint()
    {
        if (GetCurrentHintInOrder() is not { } next)
            return; // All is done here: nothing to show, nothing to pay.
        if (next.UniqueID != Hint.Pot)
            base.ShowBGHint();
        else if (!IsDone(Hint.Lid) || !(IsDone(Hint.Coat) || IsDone(Hint.Button)))
            Show(Hint.ToSteps);
        else if (!IsDone(Hint.Paddle))
            Show(Hint.Paddle);
        else
            base.ShowBGHint();
    }

    /// <summary>What a close-up holds is found; the next hint starts from the close-up itself.</summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.Penny or Hint.Button:
                GoOnIn(Hint.Coat, Hint.Penny, Hint.Button);
                break;
            case Hint.Pay:
                Select(Hint.Ninepence);
                break;
            case Hint.WindowSeen:
                Select(Hint.Window);
                break;
            case Hint.Beads:
                Select(Hint.Tray);
                break;
            case Hint.RibbonSeen:
                Select(Hint.Ribbon);
                break;
        }
    }

    protected override SolvingHelp? HelpOf(int solvingHintID) => solvingHintID switch
    {
        1 => SolvingHelp.Page(BG1numSolvingManager, Bg1basesolving, IsDone(Hint.Coat) || IsDone(Hint.Penny) ? [Hint.Ninepence] : [Hint.Coat, Hint.Ninepence]),
        2 => SolvingHelp.Page(Bg2CustomSolManager),
        3 => SolvingHelp.Page(
            Bg2numsolvingManager, bg2basenumsolving, Hint.DoorOpen, Hint.Coat, Hint.Lid, Hint.Knob, Hint.Pot, Hint.Pipe, Hint.Window),
        4 => SolvingHelp.Page(bg3numsolvingmanager, bg3basenumsolving, Hint.Cloth, Hint.Ribbon),
        _ => null,
    };
}
