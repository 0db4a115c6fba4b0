// The daily gift: a basket in the menu, from which the player can take something once a day.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string GiftReason = "basket";

    /// <summary>
    /// Adds the daily gift to the purse. Call it within <see cref="SaveTogether"/>, together with <see cref="CompleteDailyGift"/>: otherwise a crash between
    /// the two saves would let the player take the gift again.
    /// </summary>
    /// <param name="amount">
    /// How much the player gets of this kind. For <see cref="GiftKind.Minutes"/>: how many minutes longer the small games can be played.
    /// </param>
    public void GiveGift(GiftKind kind, int amount)
    {
        switch (kind)
        {
            case GiftKind.Gold: AddGoldCoinCount(amount, UpdatedByCaller, GiftReason); break;
            case GiftKind.Keys: AddKeyCount(amount, UpdatedByCaller, GiftReason); break;
            case GiftKind.Minutes: AddTimerCount(amount * 60, UpdatedByCaller); break;
            case GiftKind.Lives: AddLifeCount(amount, UpdatedByCaller, GiftReason); break;
        }
    }

    /// <summary>Marks the daily gift as taken, until <see cref="CheckDailyGift"/> allows the next one, and saves that.</summary>
    public void CompleteDailyGift()
    {
        gameData.DailyGiftOffer.completed = true;
        SaveGameData();
    }
}
