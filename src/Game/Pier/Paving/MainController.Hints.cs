using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>Two hints are free; more come from the store.</summary>
public sealed partial class MainController
{
    private const int HintsAtFirst = 2;

    public Label? HintText;

    public void ShowHint()
    {
        if (GameState.getHintCount() <= 0)
            earnedCoinsPuzzleManager?.OpenStorePanel(Game);
        else if (GameState.canPlay && tileRegion!.ShowHint())
            addCoin(-1);
    }

    public void addCoin(int count)
    {
        GameState.setHintCount(GameState.getHintCount() + count);
        ShowHints();
    }

    private void ShowHints() => HintText?.Text = $"x{GameState.getHintCount()}";
}
