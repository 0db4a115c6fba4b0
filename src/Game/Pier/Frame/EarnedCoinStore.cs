using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Where hints for small games come from. It lies on an object that is always on, so that none is lost while its panel is closed.</summary>
public sealed class EarnedCoinStore : Component
{
    private const int FirstBarrow = 13;

    public EarnCoinManager? earnCoinManager;
    public Label? starsCountText;
    public Node? starCountObj, homeObj; // Barrows have their own.
    public List<Button> WatchAdsBtns = [];

    private static DataManager Hub => DataManager.Instance;

    public void AddWatchAds() => earnCoinManager?.LoadCommonRewardedAd();

    public void UpdateUI() => starsCountText?.Text = $"{Hub.gameData.TotalStarCount}";

    protected override void Enabled()
    {
        Hub.GiveEarnedCoinsRewardWatchAds += GiveWatchAdsReward;
        Hub.OnUIUpdate += UpdateUI;
        UpdateUI();
        if (UtilityData.dailyPuzzleState < FirstBarrow)
            return;
        starCountObj?.Hide();
        homeObj?.Hide();
    }

    protected override void Started()
    {
        foreach (Button button in WatchAdsBtns)
        {
            button.OnClick.Add(AddWatchAds);
            button.Node.IsOn = UtilityClass.isRewardedAdsAvailable();
        }
    }

    protected override void Disabled()
    {
        if (!Hub.Exists())
            return;
        Hub.GiveEarnedCoinsRewardWatchAds -= GiveWatchAdsReward;
        Hub.OnUIUpdate -= UpdateUI;
    }

    private void GiveWatchAdsReward()
    {
        earnCoinManager?.GiveHintsWatchAds?.Invoke();
        earnCoinManager?.EarnedCoins10Objs?.Hide();
        earnCoinManager?.OutOfMovesObj?.Hide();
    }
}
