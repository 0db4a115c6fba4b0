// The helps of Urchin Home: hints, of which the player owns a number, and a walkthrough for each level, which is paid for once.
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P11;

public sealed partial class MainManager
{
    private const int HintsAtFirst = 2; // For a player who opens the game for the first time.

    public int coinPerWalk = 5; // Price of a walkthrough, in gold.
    public Button? HintButton, WalkButton;
    public Label? HintCount, WalkPrice;

    /// <summary>Whether the player has paid for the hint of the present level, and for none of another level since then.</summary>
    internal bool IsHintPaid => App.Preferences.Number(PaidHintKey) == Level;

    private string CurrentWalkKey => $"{WalkKey}{levelindex}";

    private bool IsWalkPaid => App.Preferences.Number(CurrentWalkKey) != 0;

    /// <summary>How many hints the player has for Urchin Home.</summary>
    public int getHint() => App.Preferences.Number(HintKey);

    public void setHint(int count)
    {
        App.Preferences.Set(HintKey, count);
        SetHintCountText();
    }

    /// <summary>Gives the player so many hints for Urchin Home. A negative number takes them away.</summary>
    public void addHint(int count) => setHint(getHint() + count);

    public void SetHintCountText() => HintCount?.Text = $"({getHint()})";

    /// <summary>Opens the panel in which the player can get hints.</summary>
    public void showHintPurchase() => earnedCoinsPuzzleManager?.OpenStorePanel(Game);

    /// <summary>
    /// Opens the walkthrough that shows how the level of Urchin Home is won, and takes its price from the player's gold the first time. If that isn't enough, a
    /// message says so instead.
    /// </summary>
    public void checkWalk()
    {
        if (earnedCoinsPuzzleManager?.PayOnce(CurrentWalkKey, coinPerWalk) != true)
            return;
        ShowPrice();
        earnedCoinsPuzzleManager.LoadLink(WalkthroughLink.OfSmallGame(Game, Level));
    }

    /// <summary>Takes one of the player's hints for the present level.</summary>
    internal void PayHint()
    {
        App.Preferences.Set(PaidHintKey, Level);
        addHint(-1);
    }

    private void ShowPrice()
    {
        WalkPrice?.Node.IsOn = !IsWalkPaid;
        WalkPrice?.Text = $"X{coinPerWalk}";
    }

    /// <summary>Connects the buttons for hints and walkthroughs, and gives a new player the free hints.</summary>
    private void OfferHelps()
    {
        if (App.Preferences.Number(StartKey) == 0)
            App.Preferences.Set(HintKey, HintsAtFirst);
        App.Preferences.Set(StartKey, 1);
        SetHintCountText();
        HintButton?.OnClick.Add(() => _level.Alive()?.Game?.hint?.ShowHint());
        WalkButton?.OnClick.Add(checkWalk);
    }
}
