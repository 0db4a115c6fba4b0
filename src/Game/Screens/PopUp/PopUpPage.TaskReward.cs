using Engine;
using Zeph;

namespace Korb_Mirel;

// Dialog with gold for a task that the player has completed in a level. The button Continue takes the gold, the button Claim shows an ad for twice as much. No
// level uses this dialog yet.
public sealed partial class PopUpPage
{
    /// <summary>The dialog with gold for a task that the player has completed within a level. Paying the gold hides it, so that it is paid only once.</summary>
    public Node? TaskRewardPanel;

    public CollectEffect? GoldCoinCollectEffect;

    /// <summary>Takes the gold for the completed task, without an ad. Called by the button of <see cref="TaskRewardPanel"/>.</summary>
    public void Continue() => Hub.TaskAdsReward?.Invoke();

    /// <summary>
    /// Shows an ad for twice the gold for the completed task. Called by the button of <see cref="TaskRewardPanel"/>. When the player has watched it,
    /// <see cref="DataManager.RewardedIntertitialAdsDoubleEvent"/> calls <see cref="RewardedIntertialAdsTaskClaim"/>. Otherwise the dialog stays open, and they
    /// can still take the single gold.
    /// </summary>
    public void Claim()
    {
        Hub.gameData.RewardedAdID = AdPurpose.DoubleReward;
        UtilityClass.ShowRewardedAds();
    }

    /// <summary>Gives the player the gold for the completed task of a level. If it is time for an interstitial ad, shows one, too.</summary>
    public void TaskAdsReward()
    {
        if (PayForTask(UtilityData.TASK_REWARD_VALUE) && UtilityClass.CheckCanPlayInterstitialAd() && UtilityClass.isIntertitialAdsAvailable())
            UtilityClass.PlayInterstitialAdInLevel();
    }

    /// <summary>
    /// Gives the player twice the usual gold for the completed task of a level, unless they have taken the gold already. Called when they have watched the ad
    /// for it.
    /// </summary>
    public void RewardedIntertialAdsTaskClaim() => PayForTask(2 * UtilityData.TASK_REWARD_VALUE);

    /// <summary>Gives the player the gold for a completed task of the level. Closes the dialog that offers it, and lets coins fly to the counter.</summary>
    /// <returns>False if the dialog wasn't open. Then nothing is paid.</returns>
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
