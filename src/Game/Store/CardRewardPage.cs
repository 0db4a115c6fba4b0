using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Shows what a rewarded ad has earned. The reward is paid once: when the player collects it, or when the page or the game closes.</summary>
public sealed class CardRewardPage : Component
{
    /// <summary>Icons of the possible rewards. Only the one that was earned is shown.</summary>
    public Node? Gold, SilverCoins, Keys;

    public Label? Amount;

    // Buttons to buy a multiplier for all such rewards. Each is shown while it exceeds the multiplier that the player has.
    public Node? Twice, Thrice, FourTimes;

    /// <summary>Holds the buttons that sell a multiplier, and their caption.</summary>
    public Node? MultiplierButtons;

    /// <summary>Page that sells multipliers for the rewards of ads.</summary>
    public Node? MultiplierPage;

    private int _purpose;

    private static DataManager Hub => DataManager.Instance;

    /// <param name="purpose">What was earned: Gold, SilverCoins or DoubleKey of <see cref="CardPurpose"/>.</param>
    public void Open(int purpose)
    {
        _purpose = purpose;
        Gold?.IsOn = purpose == CardPurpose.Gold;
        SilverCoins?.IsOn = purpose == CardPurpose.SilverCoins;
        Keys?.IsOn = purpose == CardPurpose.DoubleKey;
        Node.Show();
        Draw();
    }

    /// <summary>Pays the reward and closes the page. Called again, it pays nothing.</summary>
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

    /// <param name="times">The multiplier to offer: 2, 3 or 4.</param>
    public void OpenMultiplierPage(int times)
    {
        UtilityData.rewardPopUpId = times - 1;
        MultiplierPage?.Show();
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
        MultiplierButtons?.IsOn = times < 4;
    }
}
