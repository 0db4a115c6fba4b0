using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page that shows what the player has earned by watching an ad. The reward is paid once: when the player collects it, when the page closes, or at the next
/// start of the game.
/// </summary>
public sealed class AdRewardPage : Component
{
    /// <summary>Icons of the possible rewards. Only the one that was earned is shown.</summary>
    public Node? Gold, SilverCoins, Keys;

    public Label? Amount;

    // Buttons to buy a multiplier for all such rewards. Each is shown while it exceeds the multiplier that the player has.
    public Node? Twice, Thrice, FourTimes;

    /// <summary>On these buttons, what the reward would be with the multiplier.</summary>
    public Label? TwiceAmount, ThriceAmount, FourTimesAmount;

    /// <summary>How much the player has of what was earned.</summary>
    public Label? OwnedCount;

    /// <summary>Icons of what was earned, beside <see cref="OwnedCount"/> and on the buttons that sell a multiplier.</summary>
    public List<Picture> Signs = [];

    /// <summary>Holds the buttons that sell a multiplier for the rewards of ads, and their caption.</summary>
    public Node? MultiplierButtons;

    /// <summary>Page that sells multipliers for the rewards of ads.</summary>
    public Node? MultiplierPage;

    private int _purpose;

    private static DataManager Hub => DataManager.Instance;

    /// <param name="purpose">What was earned: Gold, SilverCoins or DoubleKey of <see cref="AdPurpose"/>.</param>
    public void Open(int purpose)
    {
        _purpose = purpose;
        Gold?.IsOn = purpose == AdPurpose.Gold;
        SilverCoins?.IsOn = purpose == AdPurpose.SilverCoins;
        Keys?.IsOn = purpose == AdPurpose.DoubleKey;
        Node.Show();
        Draw();
    }

    /// <summary>Pays the reward, and closes the page. A second call pays nothing.</summary>
    public void Collect()
    {
        int amount = Hub.gameData.OwedCard == _purpose ? Hub.AdRewardFor(_purpose) * Hub.AdRewardMultiplier : 0;
        Hub.CollectAdReward();
        Node.Hide();
        if (amount == 0)
            return;
        if (_purpose == AdPurpose.Gold)
            Hub.InvokeOnGoldCoinCollect(amount);
        else if (_purpose == AdPurpose.SilverCoins)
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
        Hub.CollectAdReward();
    }

    private void Draw()
    {
        int value = Hub.AdRewardFor(_purpose), times = Hub.AdRewardMultiplier;
        Amount?.Text = times == 1 ? $"+{value}" : $"{value} → {value * times}";
        TwiceAmount?.Text = $"{value * 2}";
        ThriceAmount?.Text = $"{value * 3}";
        FourTimesAmount?.Text = $"{value * 4}";
        (Node? sign, int owned) = _purpose switch
        {
            AdPurpose.Gold => (Gold, Hub.gameData.GoldCoinCount),
            AdPurpose.SilverCoins => (SilverCoins, Hub.gameData.SilverCoinCount),
            _ => (Keys, Hub.gameData.KeyCount),
        };
        Signs.ForEach(picture => picture.Art = sign?.Get<Picture>()?.Art);
        OwnedCount?.Text = $"{owned}";
        Twice?.IsOn = times < 2;
        Thrice?.IsOn = times < 3;
        FourTimes?.IsOn = times < 4;
        MultiplierButtons?.IsOn = times < 4;
    }
}
