namespace Quor_Common.Quor_Level_728;

/// <summary>What is shown beside the four locks when they are opened, and after a hint was paid for.</summary>
public sealed partial class LevelManager_728
{
    public void OrderSideHintViewed()
    {
        orderSolving.ShowSolvingSideHint();
        OrderSidHintViewed = true;
        Remember("OrderSideHintViewed");
    }

    public void Mazesidehintview()
    {
        maZEsIDEhINTvIEWED = true;
        Remember("MazeSidehintViewed");
    }

    public void AutoSideHintView()
    {
        AutoSideHintViewed = true;
        Remember("AutoSideHintViewed");
    }

    public void NumberSideHintView()
    {
        NumberSideHintViewed = true;
        Remember("NumberSideHintViewed");
    }

    public void ShowSideHintOnOpen() => ShowHelps(orderSolving, OrderSidHintViewed);

    public void MazaSolvingSideHintViewed() => ShowHelps(mazeSolving, maZEsIDEhINTvIEWED);

    public void ClueViewedAuto() => ShowHelps(autoSolving, AutoSideHintViewed);

    public void ClueViewedNumber() => ShowHelps(numbereSolving, NumberSideHintViewed);

    private static void ShowHelps(SolvingManager frame, bool isPaidFor)
    {
        if (frame.CanShowSolvingCanvas)
            frame.SolvingButtonPanel?.Show();
        if (isPaidFor)
            frame.ShowSolvingSideHint();
    }
}
