using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The first time that a level is finished, it gives back a part of what hints have cost, and a few coins in any case.</summary>
public sealed partial class CongratulationPage
{
    private const int SmallestReward = 5;

    public Node? CommonClaimRewardObject;
    public Animator? CommonClaimRewardAnimator;
    public CollectEffect? CommonGoldCoinCollectEffect;
    public Label? CommonGoldCoinRewardText;

    public int coinReward;

    /// <summary>Coins wait to be collected.</summary>
    public bool bHasHintReward;

    /// <summary>Promises the coins. They are paid when the player collects them or leaves.</summary>
    public void CheckNeedToGiveLevelCompleteReward()
    {
        int index = NumberInChapter - 1;
        if (Data.CurrentLevelCategory != EnumLevelCategory.Quor37 || Hub.levelData[Data.CurrentLevelCategory] is not { } chapter
            || (uint)index >= (uint)chapter.HintRewardGiven.Length || chapter.HintRewardGiven[index])
            return;

        coinReward = Math.Max(SmallestReward, (int)MathF.Round(UtilityClass.GetHintRewardValue(index, (int)Data.CurrentLevelCategory) * chapter.HintSpent[index]));
        chapter.HintRewardGiven[index] = true;
        chapter.HintSpent[index] = 0;
        bHasHintReward = Hub.PromiseCoins(coinReward);
        CommonGoldCoinRewardText?.Text = $"+{coinReward}";
    }

    /// <summary>The coins come before anything can be touched: later they would catch the finger on its way to the next level.</summary>
    public void RewardKeyOnComplete()
    {
        ClickBlock?.Hide();
        if (bHasHintReward && CommonClaimRewardObject != null)
            CommonClaimRewardObject.Show();
        else
            ShowStarAnimPage();
    }

    /// <summary>The player collects. The clip of this name calls <see cref="CollectGoldCoinReward"/> in its time.</summary>
    public void PlayCommonRewardAnim(int id)
    {
        if (!bHasHintReward)
            return;
        bHasHintReward = false;
        ClickBlock?.Show();
        CommonClaimRewardAnimator?.Trigger($"{id}");
    }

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
        if (!IsAtWork)
            return; // The player has left while the coins were flying.
        CommonClaimRewardObject?.Hide();
        Hub.InvokeUIUpdate();
        ShowStarAnimPage();
    }
}
