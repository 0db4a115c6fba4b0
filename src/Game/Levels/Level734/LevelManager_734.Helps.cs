namespace Quor_Common.Quor_Level_734;

/// <summary>What is shown beside the four locks when they are opened, and after a hint was paid for.</summary>
public sealed partial class LevelManager_734
{
    // The hint beside each of the four was paid for.
    public bool bg1side { get; private set; }
    public bool orderside { get; private set; }
    public bool slideside { get; private set; }
    public bool bg3side { get; private set; }

    public void ClueViewdBG_1()
    {
        bg1side = true;
        Remember("ClueViewdBG_1");
    }

    public void ClueViewd_order()
    {
        orderside = true;
        Remember("ClueViewd_order");
    }

    public void ClueViewd_Slide()
    {
        slideside = true;
        Remember("ClueViewd_Slide");
    }

    public void ClueViewd_BG3()
    {
        bg3side = true;
        Remember("ClueViewd_BG3");
    }

    public void BG_1OpenSolving() => ShowHelps(BG1SymbolSolving, BG1Solving_Auto.CanPlaySolving, bg1side);

    public void Order_Open() => ShowHelps(OrderSolving, orderSolving_Manage.CanPlay, orderside);

    public void Slide_Open() => ShowHelps(SlideSolving, SlideSolving_manage.CanPlay, slideside);

    public void BG3_Open() => ShowHelps(BG3SymbolSolving, BG3SymbolSolving_Base.IsAllCluesViewed, bg3side);

    private static void ShowHelps(SolvingManager frame, bool isUnlocked, bool isPaidFor)
    {
        if (isUnlocked)
            frame.SolvingButtonPanel?.Show();
        if (isPaidFor)
            frame.ShowSolvingSideHint();
    }
}
