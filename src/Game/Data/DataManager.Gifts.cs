namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string Gift = "basket";

    /// <summary>Purse and mark belong into one save: call this within <see cref="Together"/>.</summary>
    public void GiveGift(GiftKind kind, int amount)
    {
        switch (kind)
        {
            case GiftKind.Gold: AddGoldCoinCount(amount, ShownByCaller, Gift); break;
            case GiftKind.Keys: AddKeyCount(amount, ShownByCaller, Gift); break;
            case GiftKind.Minutes: AddTimerCount(amount * 60, ShownByCaller); break;
            case GiftKind.Lives: AddLifeCount(amount, ShownByCaller, Gift); break;
        }
    }

    /// <summary>The next one comes when the day is over.</summary>
    public void CompleteDailyGift()
    {
        gameData.DailyGiftOffer.completed = true;
        SaveGameData();
    }
}
