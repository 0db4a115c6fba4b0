// The two wheels of fortune: one turns with free spins, the other with bought ones. A spin is used up in the same save that pays its prize.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string WheelReason = "wheel";

    /// <summary>Whether the player has a free spin: one of the day, or one for which they have watched an ad.</summary>
    public bool HasFreeSpin => gameData.FreeSpinCount > 0 || gameData.FreeSpinBought;

    /// <summary>Uses up a free spin, and pays the gold that it has won.</summary>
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
                gameData.FreeSpinTimeSpan.StartTime = null; // Set when the server tells the time: new spins come a day after that.
        });
        if (isLast)
            _ = OnSpinCountOver();
    }

    /// <summary>Uses up a bought spin, and gives what it has won.</summary>
    /// <returns>False if there was none left.</returns>
    public bool UsePaidSpin(int hints, int skips, int films) => gameData.SpinCount > 0 && SaveTogether(() =>
    {
        Change(ref gameData.SpinCount, -1, WheelReason);
        if (hints > 0)
            GiveHints(hints, WheelReason);
        if (skips > 0)
            GiveSkips(skips, WheelReason);
        if (films > 0)
            GiveVideos(films, WheelReason);
    });

    /// <summary>Gives the two spins of a pack. What is left of an earlier pack is lost.</summary>
    public void PurchaseSpin()
    {
        Change(ref gameData.SpinCount, 2 - gameData.SpinCount, "spin pack");
        SaveAndShow();
    }
}
