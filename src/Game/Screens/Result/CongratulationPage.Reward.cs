using Engine;
using Zeph;

namespace Korb_Mirel;

// Gold for completing a level of chapter 37 for the first time: a tenth of what the player has spent there on helps, and at least MinReward.
public sealed partial class CongratulationPage
{
    private const int MinReward = 5;

    public Node? CommonClaimRewardObject;
    public Animator? CommonClaimRewardAnimator;
    public CollectEffect? CommonGoldCoinCollectEffect;
    public Label? CommonGoldCoinRewardText;

    public int coinReward; // How much gold the player gets for this level.

    /// <summary>Whether there is gold for this level that the player hasn't taken yet.</summary>
    public bool bHasHintReward;

    /// <summary>
    /// Promises the player the gold for this level. Only levels of chapter 37 give some, each of them once. The player gets it when they press the button for
    /// it, or when they leave the page.
    /// </summary>
    public void CheckNeedToGiveLevelCompleteReward()
    {
        int index = NumberInChapter - 1;
        if (Data.CurrentLevelCategory != EnumLevelCategory.Quor37 || Hub.levelData[Data.CurrentLevelCategory] is not { } chapter
            || index < 0 || index >= chapter.HintRewardGiven.Length || chapter.HintRewardGiven[index])
            return;

        coinReward = Math.Max(MinReward, (int)MathF.Round(UtilityClass.GetHintRewardValue(index, (int)Data.CurrentLevelCategory) * chapter.HintSpent[index]));
        chapter.HintRewardGiven[index] = true;
        chapter.HintSpent[index] = 0;
        bHasHintReward = Hub.PromiseCoins(coinReward);
        CommonGoldCoinRewardText?.Text = $"+{coinReward}";
    }

    /// <summary>
    /// Shows the gold for the player to take. If there is none, shows the stars. The gold comes first: if it appeared later, a click on the button for the next
    /// level could hit the button that takes the gold.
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
    /// Starts the animation that calls <see cref="CollectGoldCoinReward"/> and closes the dialog with the gold. Called by its button.
    /// </summary>
    /// <param name="id">The number that starts the animation in <see cref="CommonClaimRewardAnimator"/>. The scene's button passes it.</param>
    public void PlayCommonRewardAnim(int id)
    {
        if (!bHasHintReward)
            return;
        bHasHintReward = false;
        ClickBlock?.Show();
        CommonClaimRewardAnimator?.Trigger($"{id}");
    }

    /// <summary>Adds the gold for this level to the purse and lets coins fly to the counter. Then the stars appear.</summary>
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
        Hub.InvokeUIUpdate();
        ShowStarAnimPage();
    }
}
