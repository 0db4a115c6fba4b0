using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>Chooses the next hint where the order of the list alone would mislead.</summary>
public sealed class HintManager_721 : NewBaseHintManager
{
    private const int StorePage = 0, DrawerPage = 1;

    public SolvingHintPanelManager SolvingPaid = null!;

    /// <summary>The lens.</summary>
    public SolvingManager SwapSolvingManager = null!;

    public BaseNumberSolving BG1NumberSolving = null!;
    public BaseNumberSolving BG3NumberSolving = null!;
    public LevelManager_721 levelManager = null!;

    public override void ShowZoomShotHint()
    {
        switch (SelectedHint?.UniqueID)
        {
            case Hint.Shelf or Hint.Lantern when !IsDone(Hint.Lantern):
                Show(Hint.Lantern); // Without light, nothing else here would be of use.
                break;
            case Hint.Shelf or Hint.Lantern:
                LeadToFirst((Hint.LayRail, Hint.Gong), (Hint.Weathervane, Hint.Pole), (Hint.StoreLockDone, Hint.Store));
                break;
            case Hint.Flames:
                LeadToFirst((Hint.MeterDoor, Hint.Meter), (Hint.DrawerLockDone, Hint.Drawer));
                break;
            default:
                base.ShowZoomShotHint();
                break;
        }
    }

    protected override SolvingHelp? HelpOf(int solvingHintID) => solvingHintID switch
    {
        0 => new SolvingHelp(() => HelpWith(BG1NumberSolving, StorePage, "0"), BG1NumberSolving, Hint.Shelf),
        1 => new SolvingHelp(HelpWithLens),
        2 => new SolvingHelp(() => HelpWith(BG3NumberSolving, DrawerPage, "2"), BG3NumberSolving, Hint.Flames),
        _ => null,
    };

    private void HelpWith(BaseNumberSolving wheels, int page, [Flag(FlagUse.Written)] string flag)
    {
        SolvingPaid.ShowSolvingHints(page);
        wheels.ShowSideHintClue();
        levelManager.BaseLevelManager.AddCustomStringToSaveData(flag);
    }

    private void HelpWithLens()
    {
        SwapSolvingManager.ShowSolvingPaidHint();
        levelManager.BaseLevelManager.AddCustomStringToSaveData("1");
    }

    /// <summary>Each pair: what is wanted, and where the way to it begins.</summary>
    private void LeadToFirst(params ReadOnlySpan<(int Wanted, int Way)> steps)
    {
        foreach ((int wanted, int way) in steps)
        {
            if (IsDone(wanted))
                continue;
            LeadTo(way);
            return;
        }
    }
}
