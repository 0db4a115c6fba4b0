using Engine;
using Zeph;

namespace Korb_Mirel;

// Gold for a finished task: the dialog's buttons take it (Continue), or show an advert for twice as much (Claim). No level uses this dialog yet.
public sealed partial class PopUpPage
{
    /// <summary>The dialog. The reward is paid only while it is shown, and hides it, so that it is paid once.</summary>
    public Node? TaskRewardPanel;

    public CollectEffect? GoldCoinCollectEffect;

    public void Continue() => Hub.TaskAdsReward?.Invoke();

    /// <summary>
    /// Shows an advert. When it was watched, <see cref="DataManager.RewardedIntertitialAdsDoubleEvent"/> calls <see cref="RewardedIntertialAdsTaskClaim"/>.
    /// </summary>
    public void Claim()
    {
        Hub.gameData.RewardedAdID = AdPurpose.DoubleReward;
        UtilityClass.ShowRewardedAds();
    }

    /// <summary>Pays the reward. An advert may follow.</summary>
    public void TaskAdsReward()
    {
        if (PayForTask(UtilityData.TASK_REWARD_VALUE) && UtilityClass.CheckCanPlayInterstitialAd() && UtilityClass.isIntertitialAdsAvailable())
            UtilityClass.PlayInterstitialAdInLevel();
    }

    /// <summary>Pays twice the reward, once the advert was watched.</summary>
    public void RewardedIntertialAdsTaskClaim() => PayForTask(2 * UtilityData.TASK_REWARD_VALUE);

    /// <summary>Pays the gold if the dialog is open, and returns whether it was.</summary>
    private bool PayForTask(int gold)
    {
        if (TaskRewardPanel is not { IsOn: true })
            return false;
        TaskRewardPanel.Hide();
        Hub.AddGoldCoinCount(gold, DataManager.UpdatedByCaller, "task");
        Hub.AfterSave(() =>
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
