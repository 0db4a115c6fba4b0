using Engine;

namespace Korb_Mirel;

/// <summary>Money that can be changed into other money.</summary>
public enum Currency
{
    Gold,
    SilverCoin,
    SilverKey,
    Key,
}

public sealed partial class DataManager
{
    public int Owns(Currency currency) => Counter(currency);

    /// <returns>Whether there was enough. If not, nothing has changed.</returns>
    public bool Exchange(Currency pay, int price, Currency get, int gain)
    {
        if (price < 1 || Counter(pay) < price)
            return false;
        return Together(() =>
        {
            Change(ref Counter(pay), -price, "exchange", NameOf(pay));
            Change(ref Counter(get), gain, "exchange", NameOf(get));
            if (pay == Currency.SilverCoin && get == Currency.Gold)
                AchievementManager.Instance.Alive()?.CommonAchievements_46(price);
        });
    }

    /// <summary>As the purse's log calls it.</summary>
    private static string NameOf(Currency currency) => currency == Currency.Gold ? nameof(GameData.GoldCoinCount) : $"{currency}Count";

    private ref int Counter(Currency currency)
    {
        switch (currency)
        {
            case Currency.SilverCoin: return ref gameData.SilverCoinCount;
            case Currency.SilverKey: return ref gameData.SilverKeyCount;
            case Currency.Key: return ref gameData.KeyCount;
            default: return ref gameData.GoldCoinCount;
        }
    }
}
