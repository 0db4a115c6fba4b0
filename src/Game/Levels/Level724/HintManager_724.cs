using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>Helps with the level's locks and puzzles. Hints are called as in hints.scene.</summary>
public sealed class HintManager_724 : NewBaseHintManager
{
    public BaseNumberSolving baseNumberSolving_1 = null!;
    public BaseNumberSolving baseNumberSolving_2 = null!;
    public SolvingManager customsolvingManager_3 = null!;
    public BaseNumberSolving baseNumberSolving_4 = null!;

    /// <summary>Opens the trolley's window.</summary>
    public Node puzzleclkBtn = null!;

    public override void OnShowHintTypeCustom(HintClueObjects currentHint)
    {
        if (currentHint.UniqueID == Hint.Trolley)
            PointAt(puzzleclkBtn);
    }

    protected override SolvingHelp? HelpOf(int solvingHintID) => solvingHintID switch
    {
        0 => HelpWith(baseNumberSolving_1, "Numbersolving_sideHintViewed", Hint.Suitcase, Hint.Strap, Hint.Penny, Hint.Pay, Hint.Umbrellas),
        1 => HelpWith(baseNumberSolving_2, "Numbersolving_2_sideHintViewed", Hint.Chart),
        2 => new SolvingHelp(() => ShowPage(customsolvingManager_3, "customsolving_1_sideHintviewed")),
        3 => HelpWith(baseNumberSolving_4, "customsolving_2_sideHintviewed", Hint.Weather, Hint.Cord),
        _ => null,
    };

    private SolvingHelp HelpWith(BaseNumberSolving wheels, [Flag(FlagUse.Written)] string flag, params int[] clues) => new(
        () =>
        {
            ShowPage(wheels.SideSolvingManager!, flag);
            wheels.ShowSideHintClue();
        },
        wheels,
        clues);

    private void ShowPage(SolvingManager frame, [Flag(FlagUse.Written)] string flag)
    {
        BaseLevelManager.AddCustomStringToSaveData(flag);
        frame.ShowSolvingPaidHint();
    }
}
