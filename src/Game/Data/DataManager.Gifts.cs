namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string GiftReason = "basket";

    /// <summary>Gives the gift of the day. Call it within <see cref="SaveTogether"/>, and mark the gift as taken there, too.</summary>
    /// <param name="amount">How many the player gets. For <see cref="GiftKind.Minutes"/>, minutes of play time.</param>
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

    /// <summary>Marks the gift of the day as taken. The next one comes after a day.</summary>
    public void CompleteDailyGift()
    {
        gameData.DailyGiftOffer.completed = true;
        SaveGameData();
    }
}
