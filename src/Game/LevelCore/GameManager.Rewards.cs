using Engine;
using Zeph;

namespace Korb_Mirel;

// What the player wins in a level. It is saved before it flies to its counter.
public sealed partial class GameManager
{
    private const int OrderInFront = 105, OrderBehind = 4;

    public Node? LevelInGameCanvas;
    public CollectEffect? GoldCoinCollectEffect, SilverCoinCollectEffect, SilverKeyCollectEffect, GoldCoinCollectMoveEffect, SilverKeyCollectEffectRI;

    /// <summary>Index of the current level in the arrays of <see cref="Chapter"/>.</summary>
    private static int LevelIndex => UtilityClass.GetCurrentLevelNumberFromCategory(Data.CurrentLevelCategory, Data.CurrentLevel) - 1;

    /// <summary>
    /// The record of silver and rewards in the levels of the current chapter; null after chapter 47, because later ones have no such record yet.
    /// </summary>
    private static ChapterProgress? Chapter => Hub.levelData[Data.CurrentLevelCategory];

    public override void OnHintUsed() => Hub.OnHintUsed();

    public override void OnCoinUsed(int addCoinUsed) => Hub.OnCoinUsed(addCoinUsed);

    public override bool OnLevelRewarded() => Chapter?.HintRewardGiven.ElementAtOrDefault(LevelIndex) ?? false;

    public override void ShowGoldCoins(int amount)
    {
        LevelInGameCanvas?.Order = OrderInFront;
        PlayEffect(GoldCoinCollectEffect, amount, OnLevelCompleteCollect);
    }

    public override void OnGoldCoinCollectEffectMove(int goldCoinAmount)
    {
        Hub.AddGoldCoinCount(goldCoinAmount, DataManager.UpdatedByCaller);
        if (GoldCoinCollectMoveEffect != null)
            GoldCoinCollectMoveEffect.ScaleAndMoveNew(Hub.InvokeUIUpdate);
        else
            Hub.InvokeUIUpdate();
    }

    public override void OnSilverCoinCollectEffect(int silverCoinAmount, bool showEffect)
    {
        Hub.AddSilverCoinCount(silverCoinAmount, DataManager.UpdatedByCaller);
        AddToLevel(Chapter?.LevelSilverCoin, silverCoinAmount);
        PlayEffect(showEffect ? SilverCoinCollectEffect : null, silverCoinAmount, Hub.InvokeUIUpdate);
    }

    public override void OnSilverKeyCollectEffect(int silverKeyAmount, bool showEffect)
    {
        Data.HasSeenSilverKeys |= showEffect; // Shows their counter from now on, even if the player can't buy anything yet: the keys fly there.
        Hub.AddSilverKeyCount(silverKeyAmount, DataManager.UpdatedByCaller);
        AddToLevel(Chapter?.LevelSilverKey, silverKeyAmount);
        PlayEffect(showEffect ? SilverKeyCollectEffect : null, silverKeyAmount, Hub.InvokeUIUpdate);
    }

    private void RewardedIntertialAdsEffect() => PlayEffect(SilverKeyCollectEffectRI, UtilityData.rewardedIntertitialAdsSilverKeys, Hub.InvokeUIUpdate);

    private void OnLevelCompleteCollect()
    {
        LevelInGameCanvas?.Order = OrderBehind;
        Hub.InvokeUIUpdate();
    }

    private static void PlayEffect(CollectEffect? effect, int amount, Action onArrived)
    {
        if (effect != null)
            effect.ScaleAndMove(onArrived, amount);
        else
            onArrived();
    }

    private static void AddToLevel(int[]? amounts, int amount)
    {
        if (amounts != null && LevelIndex >= 0 && LevelIndex < amounts.Length)
            amounts[LevelIndex] += amount;
        Hub.SaveLevelData();
    }
}
