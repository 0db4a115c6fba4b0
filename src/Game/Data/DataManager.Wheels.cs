// The two wheels of fortune: one turns with free spins, the other one with bought spins. A spin is removed in the same save that adds its prize.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string WheelReason = "wheel";

    /// <summary>Whether the player can turn the free wheel of fortune: they have a free spin of the day left, or one that they got for an ad.</summary>
    public bool HasFreeSpin => gameData.FreeSpinCount > 0 || gameData.FreeSpinBought;

    /// <summary>
    /// Removes one free spin of the wheel of fortune, and adds the gold that it has won to the purse. If the player has both spins of the day and one for an
    /// ad, one of each is removed. Does nothing if there is no free spin.
    /// </summary>
    public void UseFreeSpin(int gold)
    {
        if (!HasFreeSpin)
            return;
        bool isLast = gameData is { FreeSpinCount: <= 1, FreeSpinBought: false };
        SaveTogether(() =>
        {
            Change(ref gameData.GoldCoinCount, gold, WheelReason);
            gameData.FreeSpinCount = Math.Max(0, gameData.FreeSpinCount - 1);
            gameData.FreeSpinBought = false;
            if (isLast)
                gameData.FreeSpinTimeSpan.StartTime = null; // OnSpinCountOver sets it when the server tells the time: new spins come a day after that.
        });
        if (isLast)
            _ = OnSpinCountOver();
    }

    /// <summary>Removes one bought spin of the wheel of fortune, and adds what it has won to the purse.</summary>
    /// <param name="walkthroughs">Pages that show how a level or puzzle is solved.</param>
    /// <returns>False if there was no bought spin, or if the change couldn't be saved.</returns>
    public bool UsePaidSpin(int hints, int skips, int walkthroughs) => gameData.SpinCount > 0 && SaveTogether(() =>
    {
        Change(ref gameData.SpinCount, -1, WheelReason);
        if (hints > 0)
        {
            GiveHints(hints, WheelReason);
            InvokeOnHintCollect();
        }

        if (skips > 0)
            GiveSkips(skips, WheelReason);
        if (walkthroughs > 0)
        {
            GiveVideos(walkthroughs, WheelReason);
            InvokeOnVideoCollect();
        }
    });

    /// <summary>
    /// Saves that the wheel has won its mixed prize, two skips and a walkthrough. <see cref="CollectMixedPrize"/> gives it, at the latest at the next start of
    /// the game.
    /// </summary>
    public void PromiseMixedPrize()
    {
        gameData.IsMixedPrizeDue = gameData.SpinCount > 0;
        SaveGameData();
    }

    /// <summary>Removes the bought spin that has won the mixed prize, and adds the prize to the purse. Does nothing if there is none to collect.</summary>
    public void CollectMixedPrize()
    {
        if (!gameData.IsMixedPrizeDue)
            return;
        SaveTogether(() =>
        {
            gameData.IsMixedPrizeDue = false;
            UsePaidSpin(hints: 0, skips: 2, walkthroughs: 1);
        });
    }

    /// <summary>
    /// Gives the player the two spins of a bought pack, for the wheel of fortune that turns with bought spins. Spins that are left of an earlier pack are lost.
    /// </summary>
    public void PurchaseSpin()
    {
        Change(ref gameData.SpinCount, 2 - gameData.SpinCount, "spin pack");
        SaveAndShow();
    }
}
