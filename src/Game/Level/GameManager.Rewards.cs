using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What the player wins or spends in a level. It is saved before it flies to its counter.</summary>
public sealed partial class GameManager
{
    private const int InFront = 105, Behind = 4;
    private const float GoldLandsAfter = 2;

    public Node? LevelInGameCanvas;
    public CollectEffect? GoldCoinCollectEffect, SilverCoinCollectEffect, SilverKeyCollectEffect, GoldCoinCollectMoveEffect, SilverKeyCollectEffectRI;

    /// <summary>The level's place in its chapter's arrays; those of later chapters keep no such numbers.</summary>
    private static int Place => UtilityClass.GetCurrentLevelNumberFromCategory(Data.CurrentLevelCategory, Data.CurrentLevel) - 1;

    private static ChapterProgress? Chapter => Hub.levelData[Data.CurrentLevelCategory];

    public override void OnHintUsed() => Hub.OnHintUsed();

    public override void OnCoinUsed(int addCoinUsed) => Hub.OnCoinUsed(addCoinUsed);

    public override bool OnLevelRewarded() => Chapter?.HintRewardGiven.ElementAtOrDefault(Place) ?? false;

    public override void OnGoldCoinCollectEffect(int goldCoinAmount, bool showEffect)
    {
        LevelInGameCanvas?.Order = InFront;
        Hub.AddGoldCoinCount(goldCoinAmount, DataManager.ShownByCaller);
        Fly(showEffect ? GoldCoinCollectEffect : null, goldCoinAmount, OnLevelCompleteCollect);
        if (showEffect)
            Later(GoldLandsAfter, () => GoldCoinCountText?.Text = $"{Data.GoldCoinCount}");
    }

    public override void OnGoldCoinCollectEffectMove(int goldCoinAmount)
    {
        Hub.AddGoldCoinCount(goldCoinAmount, DataManager.ShownByCaller);
        if (GoldCoinCollectMoveEffect != null)
            GoldCoinCollectMoveEffect.ScaleAndMoveNew(Hub.InvokeUIUpdate);
        else
            Hub.InvokeUIUpdate();
    }

    public override void OnSilverCoinCollectEffect(int silverCoinAmount, bool showEffect)
    {
        Hub.AddSilverCoinCount(silverCoinAmount, DataManager.ShownByCaller);
        Count(Chapter?.LevelSilverCoin, silverCoinAmount);
        Fly(showEffect ? SilverCoinCollectEffect : null, silverCoinAmount, Hub.InvokeUIUpdate);
    }

    public override void OnSilverKeyCollectEffect(int silverKeyAmount, bool showEffect)
    {
        Hub.AddSilverKeyCount(silverKeyAmount, DataManager.ShownByCaller);
        Count(Chapter?.LevelSilverKey, silverKeyAmount);
        Fly(showEffect ? SilverKeyCollectEffect : null, silverKeyAmount, Hub.InvokeUIUpdate);
    }

    private void RewardedIntertialAdsEffect() => Fly(SilverKeyCollectEffectRI, UtilityData.rewardedIntertitialAdsSilverKeys, Hub.InvokeUIUpdate);

    private void OnLevelCompleteCollect()
    {
        LevelInGameCanvas?.Order = Behind;
        Hub.InvokeUIUpdate();
    }

    private static void Fly(CollectEffect? effect, int amount, Action landed)
    {
        if (effect != null)
            effect.ScaleAndMove(landed, amount);
        else
            landed();
    }

    private static void Count(int[]? chapter, int amount)
    {
        if (chapter != null && (uint)Place < (uint)chapter.Length)
            chapter[Place] += amount;
        Hub.SaveLevelData();
    }
}
