// The hints of Crazy Paving. Each shows where a slab belongs.
using Engine;

namespace Quor_Common.Earned_Coins.P10;

public sealed partial class MainController
{
    private const int HintsAtFirst = 2; // For a player who opens the game for the first time.

    public Label? HintText;

    /// <summary>
    /// Shows where a slab belongs, which costs the player one of their hints, unless nothing is left to show. If they have no hint, opens the panel that offers
    /// more.
    /// </summary>
    public void ShowHint()
    {
        if (GameState.getHintCount() <= 0)
        {
            earnedCoinsPuzzleManager?.OpenStorePanel(Game);
        }
        else if (GameState.canPlay && tileRegion!.ShowHint())
        {
            addCoin(-1);
            SaveBoard();
        }
    }

    /// <summary>Gives the player hints for Crazy Paving, not coins. A negative number takes them away.</summary>
    public void addCoin(int count)
    {
        GameState.setHintCount(GameState.getHintCount() + count);
        ShowHints();
    }

    private void ShowHints() => HintText?.Text = $"x{GameState.getHintCount()}";
}
