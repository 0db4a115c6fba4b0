using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

public sealed partial class GameManager
{
    /// <summary>Ends the level as completed, without playing it.</summary>
    public void SkipLevel() => Scenes.Find<BaseLevelManager>(Node)?.Debug_CompleteLevel();

    public Node? LevelCollectEffectCanvas, AdsBlockPanelObjs;

    public void OpenStore() => OpenStorePage(StorePageID.EarnedCoins);

    public override void ShowNeededGoldCoinCount(int neededGoldCoinCount) => UtilityData.WatchAdTimesCount = neededGoldCoinCount;

    public void ChangeNeedHintConfirmation(bool value) => Hub.SetNeedHintConfirmation(value);

    public void ChangeIsVoiceOverOn(bool value) => Hub.SetIsVoiceOverOn(value);

    public void ChangeMusicVolume(float newMusicVolume) => Hub.SetMusicAudioVolume(newMusicVolume);

    public void ChangeSFXVolume(float newSFXVolume) => Hub.SetSFXAudioVolume(newSFXVolume);

    public override void OnGoldCoinCollectEffect(int goldCoinAmount, bool showEffect)
    {
        Hub.AddGoldCoinCount(goldCoinAmount, DataManager.UpdatedByCaller);
        if (showEffect)
            ShowGoldCoins(goldCoinAmount);
        else
            Hub.InvokeUIUpdate();
    }
}
