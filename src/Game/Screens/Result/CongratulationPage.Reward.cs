using Engine;
using Zeph;

namespace Korb_Mirel;

// Coins for finishing a level of chapter 37 for the first time: a part of what its hints have cost, and a few in any case.
public sealed partial class CongratulationPage
{
    private const int MinReward = 5;

    public Node? CommonClaimRewardObject;
    public Animator? CommonClaimRewardAnimator;
    public CollectEffect? CommonGoldCoinCollectEffect;
    public Label? CommonGoldCoinRewardText;

    public int coinReward;

    /// <summary>Whether coins wait to be collected.</summary>
    public bool bHasHintReward;

    /// <summary>Promises the coins, if the level brings any. They are paid when the player collects them or leaves.</summary>
    public void CheckNeedToGiveLevelCompleteReward()
    {
        int index = NumberInChapter - 1;
        if (Data.CurrentLevelCategory != EnumLevelCategory.Quor37 || Hub.levelData[Data.CurrentLevelCategory] is not { } chapter
            || (uint)index >= (uint)chapter.HintRewardGiven.Length || chapter.HintRewardGiven[index])
            return;

        coinReward = Math.Max(MinReward, (int)MathF.Round(UtilityClass.GetHintRewardValue(index, (int)Data.CurrentLevelCategory) * chapter.HintSpent[index]));
        chapter.HintRewardGiven[index] = true;
        chapter.HintSpent[index] = 0;
        bHasHintReward = Hub.PromiseCoins(coinReward);
        CommonGoldCoinRewardText?.Text = $"+{coinReward}";
    }

    /// <summary>
    /// Shows the coins to collect or, if there are none, the stars. Coins come first: later, their button would get a touch meant for the next level.
    /// </summary>
    public void RewardKeyOnComplete()
    {
        ClickBlock?.Hide();
        if (bHasHintReward && CommonClaimRewardObject != null)
            CommonClaimRewardObject.Show();
        else
            ShowStarAnimPage();
    }

    /// <summary>
    /// Plays the clip that is called by this number, which calls <see cref="CollectGoldCoinReward"/>. Called when the player collects the coins.
    /// </summary>
    public void PlayCommonRewardAnim(int id)
    {
        if (!bHasHintReward)
            return;
        bHasHintReward = false;
        ClickBlock?.Show();
        CommonClaimRewardAnimator?.Trigger($"{id}");
    }

    /// <summary>Pays the coins and lets them fly to their counter. After that, the stars are shown.</summary>
    public void CollectGoldCoinReward()
    {
        Hub.PayPromisedCoins();
        CommonGoldCoinRewardText?.Node.Hide();
        if (CommonGoldCoinCollectEffect != null)
            CommonGoldCoinCollectEffect.ScaleAndMove(OnCommonRewardCompleted);
        else
            OnCommonRewardCompleted();
    }

    private void OnCommonRewardCompleted()
    {
        if (!IsActive)
            return; // The player has left while the coins were flying.
        CommonClaimRewardObject?.Hide();
        Hub.InvokeUIUpdate();
        ShowStarAnimPage();
    }
}
