namespace Korb_Mirel;

/// <summary>Stint's two wheels. A turn is used up in the save that pays what it has brought.</summary>
public sealed partial class DataManager
{
    private const string Wheel = "wheel";

    /// <summary>One of the day, or one that a card has paid for.</summary>
    public bool HasFreeSpin => gameData.FreeSpinCount > 0 || gameData.FreeSpinBought;

    public void UseFreeSpin(int gold)
    {
        if (!HasFreeSpin)
            return;
        bool isLast = gameData is { FreeSpinCount: <= 1, FreeSpinBought: false };
        Together(() =>
        {
            Change(ref gameData.GoldCoinCount, gold, Wheel);
            gameData.FreeSpinCount = Math.Max(0, gameData.FreeSpinCount - 1);
            gameData.FreeSpinBought = false;
            if (isLast)
                gameData.FreeSpinTimeSpan.Moment = null; // The day begins when the clock answers.
        });
        if (isLast)
            _ = OnSpinCountOver();
    }

    /// <returns>Whether there was a turn left.</returns>
    public bool UsePaidSpin(int hints, int skips, int films) => gameData.SpinCount > 0 && Together(() =>
    {
        Change(ref gameData.SpinCount, -1, Wheel);
        if (hints > 0)
            GiveHints(hints, Wheel);
        if (skips > 0)
            GiveSkips(skips, Wheel);
        if (films > 0)
            GiveFilms(films, Wheel);
    });

    /// <summary>A spin pack holds two; what was left of the last one is gone.</summary>
    public void PurchaseSpin()
    {
        Change(ref gameData.SpinCount, 2 - gameData.SpinCount, "spin pack");
        SaveAndShow();
    }
}
