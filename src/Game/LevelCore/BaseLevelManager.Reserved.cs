using Engine;
using Korb_Mirel;

namespace Quor_Common;

public sealed partial class BaseLevelManager
{
    public void Debug_OpenNextBG() => ChangeToBG(CurrentBGIndex + 1, false);

    public void SetIsInZoomShotProcess(bool value) => IsInZoomShotProcess = value;

    public bool GetIsInSettingsPage() => IsInSettingsPage;

    public bool GetIsInStorePage() => IsInStorePage;

    public bool GetIsInZoomShotProcess() => IsInZoomShotProcess;

    public bool GetCanShowHint() => CanShowHint;

    public Languages LocalizationLanguage;

    public void RemoveCustomStringFromSaveData([Flag(FlagUse.Tested)] string customValue)
    {
        if (!SaveManager.LevelData.customSave.Remove(customValue))
        {
            BaseQuorCommonClass.ShowDebugText($"{customValue} Custom String Value Doesn't Exist in Save Data", "#FFFFFF", 0);
            return;
        }

        Save();
        BaseQuorCommonClass.ShowDebugText($"{customValue} Custom String Value Removed From Save Data", "#FFFFFF", 0);
    }

    /// <summary>Shows an advert after a task, if one is allowed and ready.</summary>
    public void OnShowTaskAd() => Run(ShowInterstitialAdIfAllowed());

    /// <summary>Shows the level's three best players. Does so once, until the level is completed, skipped or reset, and never in a challenge.</summary>
    public void OnShowLeaderboard()
    {
        int level = DataManager.Instance.gameData.CurrentLevel;
        if (CurrentActiveChallenge.IsInChallenge || !DataManager.Instance.GetIsFirstTaskAlreadyShownTask(level))
            return;
        DataManager.Instance.SetFirstTaskShown(level);
        getTopInLeaderBoard.Alive()?.Loadtop3Player();
    }

    /// <summary>Switches the game to <see cref="LocalizationLanguage"/>, which the level's author has set.</summary>
    public void Debug_LocalizeText() => LocalizationManager.Language = LocalizationLanguage.ToString();

    /// <summary>Does nothing: <see cref="AchievementManager"/> unlocks achievements.</summary>
    public void UnlockAchievementById(int id) { }

    /// <summary>Does the same as <see cref="ShowAlphaText"/>.</summary>
    public void ShowAlphaTextOnce([TextKey] string key) => AlphaTextManager?.ShowAlphaText(key);

    public void Debug_ResetCurrentLevelData() => SaveManager.ResetLevelData(GetFolderName(), CurrentLevelName);
}
