using Engine;

namespace Korb_Mirel;

/// <summary>The kinds of money that the player can exchange for each other.</summary>
public enum Currency
{
    Gold,
    SilverCoin,
    SilverKey,
    Key,
}

/// <summary>
/// A row of <see cref="ExchangePage"/>: exchanges one kind of money for another at a fixed rate. The button is disabled while the player has too little.
/// </summary>
public sealed class ExchangeRow : PlayerDataView
{
    // The rate: the player pays Price of the first kind and gets Gain of the second.
    public Currency Pay, Get;
    public int Price, Gain;

    public Button? Change;
    public Label? PriceText, GainText;
    public Picture? PaySign, GetSign;

    /// <summary>
    /// Buttons that raise and lower the amount to exchange, by <see cref="Price"/> each time. Null in rows that always exchange this price once.
    /// </summary>
    public Button? More, Less;

    private int _times = 1;

    /// <summary>Whether the player has enough to pay the <see cref="Price"/> once.</summary>
    internal bool IsAffordable => Owned >= Price;

    private int Owned => Pay switch
    {
        Currency.SilverCoin => Hub.gameData.SilverCoinCount,
        Currency.SilverKey => Hub.gameData.SilverKeyCount,
        Currency.Key => Hub.gameData.KeyCount,
        _ => Hub.gameData.GoldCoinCount,
    };

    public void Exchange()
    {
        int price = Price * _times, gain = Gain * _times;
        if (price < 1 || Owned < price)
            return;
        Scenes.Find<ExchangePage>(Node)?.ShowExchange(this, price, gain); // First, so that the counter of the new money waits until that has arrived.
        Hub.SaveTogether(() => Swap(price, gain));
        _times = 1;
        Hub.InvokeUIUpdate();
        App.Pointer.IgnoreSecondClick(); // A double click exchanges once.
    }

    public void TakeMore()
    {
        _times++;
        Draw();
    }

    public void TakeLess()
    {
        _times--;
        Draw();
    }

    protected override void Enabled()
    {
        _times = 1;
        base.Enabled();
    }

    protected override void Draw()
    {
        int owned = Owned;
        _times = Math.Clamp(_times, 1, Math.Max(1, owned / Price));
        PriceText?.Text = $"-{Price * _times}";
        GainText?.Text = $"+{Gain * _times}";
        Change?.Interactable = IsAffordable;
        More?.Interactable = owned >= Price * (_times + 1);
        Less?.Interactable = _times > 1;
    }

    private void Swap(int price, int gain)
    {
        Add(Pay, -price);
        Add(Get, gain);
        if (Pay == Currency.SilverCoin && Get == Currency.Gold)
            AchievementManager.Instance.Alive()?.CommonAchievements_46(price);
    }

    private static void Add(Currency currency, int amount)
    {
        const string Reason = "exchange";
        switch (currency)
        {
            case Currency.SilverCoin: Hub.AddSilverCoinCount(amount, DataManager.UpdatedByCaller, Reason); break;
            case Currency.SilverKey: Hub.AddSilverKeyCount(amount, DataManager.UpdatedByCaller, Reason); break;
            case Currency.Key: Hub.AddKeyCount(amount, DataManager.UpdatedByCaller, Reason); break;
            default: Hub.AddGoldCoinCount(amount, DataManager.UpdatedByCaller, Reason); break;
        }
    }
}
