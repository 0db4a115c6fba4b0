using System.Numerics;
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

/// <summary>Changes one money into another, at a rate that stands in the scene. Without enough of it the row is dim.</summary>
public sealed class ExchangeRow : HubView
{
    public Currency Pay, Get;
    public int Price, Gain;

    public Button? Change;
    public Label? PriceText, GainText;

    /// <summary>For rows whose amount can be chosen: it grows and shrinks by the first one.</summary>
    public Button? More, Less;

    private int _times = 1;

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
        Hub.Together(() => Swap(price, gain));
        _times = 1;
        if (Get == Currency.Gold)
            Hub.InvokeOnGoldCoinCollect(gain);
        else
            Hub.InvokeOnKeyCollect(gain);
        Hub.InvokeUIUpdate();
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
        PriceText?.Text = $"{Price * _times}";
        GainText?.Text = $"{Gain * _times}";
        Change?.Interactable = owned >= Price;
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
            case Currency.SilverCoin: Hub.AddSilverCoinCount(amount, DataManager.ShownByCaller, Reason); break;
            case Currency.SilverKey: Hub.AddSilverKeyCount(amount, DataManager.ShownByCaller, Reason); break;
            case Currency.Key: Hub.AddKeyCount(amount, DataManager.ShownByCaller, Reason); break;
            default: Hub.AddGoldCoinCount(amount, DataManager.ShownByCaller, Reason); break;
        }
    }
}

/// <summary>The Tide Office changes money. There is a column for each kind that the player owns.</summary>
public sealed class ExchangePage : HubView
{
    private const float BesideSilver = 2.6f; // Whose column reaches to the foot.
    private const float AboveUse = 0.15f, AboveFoot = -0.55f;

    public Node? Columns, convertSilverObj, convertSilverKeyObj, convertKeyObj, convertGoldObj, SilverForCard, SilverUse, Nothing;

    protected override void Draw()
    {
        GameData data = Hub.gameData;
        convertSilverObj?.IsOn = data.SilverCoinCount > 0;
        convertSilverKeyObj?.IsOn = data.SilverKeyCount > 0;
        convertKeyObj?.IsOn = data.KeyCount > 0;
        convertGoldObj?.IsOn = data.GoldCoinCount > 0;
        SilverForCard?.Position = new Vector2(data.SilverCoinCount > 0 ? BesideSilver : 0, SilverForCard.Position.Y);
        SilverUse?.IsOn = data.SilverCoinCount <= 0;
        Columns?.Position = new Vector2(0, data.SilverCoinCount > 0 ? AboveFoot : AboveUse);
        Nothing?.IsOn = data is { SilverCoinCount: <= 0, SilverKeyCount: <= 0, KeyCount: <= 0, GoldCoinCount: <= 0 };
    }
}
