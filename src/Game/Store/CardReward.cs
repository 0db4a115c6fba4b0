using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What a card has paid, shown before it is collected. It is the player's already: closing the page, or the game, collects it as well.</summary>
public sealed class CardReward : Component
{
    /// <summary>One for each money; the fitting one is shown.</summary>
    public Node? Gold, SilverCoins, Keys;

    public Label? Amount;

    // Offers to get more from now on: each is there while it would be an improvement.
    public Node? Twice, Thrice, FourTimes;

    /// <summary>All of them, with the word for it.</summary>
    public Node? Encore;

    /// <summary>The page that sells them.</summary>
    public Node? Offers;

    private int _purpose;

    private static DataManager Hub => DataManager.Instance;

    public void Open(int purpose)
    {
        _purpose = purpose;
        Gold?.IsOn = purpose == CardPurpose.Gold;
        SilverCoins?.IsOn = purpose == CardPurpose.SilverCoins;
        Keys?.IsOn = purpose == CardPurpose.DoubleKey;
        Node.Show();
        Draw();
    }

    /// <summary>A second press finds nothing that is owed.</summary>
    public void Collect()
    {
        int amount = Hub.gameData.OwedCard == _purpose ? Hub.CardValue(_purpose) * Hub.CardMultiplier : 0;
        Hub.CollectCard();
        Node.Hide();
        if (amount == 0)
            return;
        if (_purpose == CardPurpose.Gold)
            Hub.InvokeOnGoldCoinCollect(amount);
        else if (_purpose == CardPurpose.SilverCoins)
            Hub.InvokeOnSilverCoinCollect(amount);
        else
            Hub.InvokeOnKeyCollect(amount);
    }

    /// <param name="times">2, 3 or 4.</param>
    public void Offer(int times)
    {
        UtilityData.rewardPopUpId = times - 1;
        Offers?.Show();
    }

    protected override void Enabled() => Hub.OnUIUpdate += Draw;

    protected override void Disabled()
    {
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= Draw;
        Hub.CollectCard();
    }

    private void Draw()
    {
        int value = Hub.CardValue(_purpose), times = Hub.CardMultiplier;
        Amount?.Text = times == 1 ? $"+{value}" : $"{value} → {value * times}";
        Twice?.IsOn = times < 2;
        Thrice?.IsOn = times < 3;
        FourTimes?.IsOn = times < 4;
        Encore?.IsOn = times < 4;
    }
}
