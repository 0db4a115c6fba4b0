using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// A few pennies for a finished task: the player takes them, or twice as many for watching a card. The scene's dialog calls <see cref="Continue"/> and
/// <see cref="Claim"/>. No level has it, for nothing interrupts there.
/// </summary>
public sealed partial class PopUpPage
{
    /// <summary>Only the page that shows it pays, and only once.</summary>
    public Node? TaskRewardPanel;

    public CollectEffect? GoldCoinCollectEffect;

    public void Continue() => Hub.TaskAdsReward?.Invoke();

    /// <summary>The card comes back with <see cref="DataManager.RewardedIntertitialAdsDoubleEvent"/>.</summary>
    public void Claim()
    {
        Hub.gameData.RewardedAdID = CardPurpose.DoubleReward;
        UtilityClass.ShowRewardedAds();
    }

    public void TaskAdsReward()
    {
        if (PayForTask(UtilityData.TASK_REWARD_VALUE) && UtilityClass.CheckCanPlayInterstitialAd() && UtilityClass.isIntertitialAdsAvailable())
            UtilityClass.PlayInterstitialAdInLevel();
    }

    public void RewardedIntertialAdsTaskClaim() => PayForTask(2 * UtilityData.TASK_REWARD_VALUE);

    private bool PayForTask(int gold)
    {
        if (TaskRewardPanel is not { IsOn: true })
            return false;
        TaskRewardPanel.Hide();
        Hub.AddGoldCoinCount(gold, DataManager.ShownByCaller, "task");
        Hub.Afterwards(() =>
        {
            if (GoldCoinCollectEffect != null)
                GoldCoinCollectEffect.ScaleAndMove(EndReward, gold);
            else
                EndReward();
        });
        return true;
    }

    private void EndReward()
    {
        Hub.InvokeUIUpdate();
        Close();
    }
}
