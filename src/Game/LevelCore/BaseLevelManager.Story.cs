using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

// The saved flags of the level's script, special deeds, and adverts between tasks.
public sealed partial class BaseLevelManager
{
    private const float AdNoticeSeconds = 1.5f;

    private BaseCutsceneManager[]? _talks;

    /// <summary>Whether a dialogue is shown in the level. Dialogues in cut-scenes don't count.</summary>
    internal bool IsTalkGoingOn => Array.Exists(_talks ??= [.. Node.Scene!.FindAll<BaseCutsceneManager>()], static talk => talk.IsTalking);

    /// <summary>Saves a flag of the level's script, by its name. If it is saved already, nothing changes.</summary>
    public void AddCustomStringToSaveData([Flag(FlagUse.Written)] string customValue)
    {
        if (SaveManager.LevelData.customSave.Contains(customValue))
        {
            BaseQuorCommonClass.ShowDebugText($"{customValue} Custom String Value Already Exist in Save Data", "#FFFFFF", 0);
            return;
        }

        SaveManager.LevelData.customSave.Add(customValue);
        Save();
        BaseQuorCommonClass.ShowDebugText($"{customValue} Custom String Value Added To Save Data", "#FFFFFF", 0);
    }

    /// <summary>
    /// Counts a special deed in the level, such as serving all guests without a mistake, for its achievement. Each level counts only once for the same
    /// achievement, however often it is played.
    /// </summary>
    /// <param name="number">The achievement's number, from 1. Text <c>Achievement_9</c> is the name of number 9.</param>
    public void CountForAchievement(int number)
    {
        List<string> known = DataManager.Instance.gameData.achievementData.SpecialMoments;
        string moment = $"{CurrentLevelName} {number}";
        if (AchievementManager.Instance.Alive() is not { } achievements || known.Contains(moment))
            return;
        known.Add(moment);
        achievements.OnSpecialMoment(number);
        DataManager.Instance.SaveGameData();
    }

    /// <summary>
    /// Shows an advert if one is allowed and ready, 1.5 seconds after telling the player. If the menu, the store, a dialog or the phone covers the room then,
    /// waits until it is closed. Doesn't wait for the advert's end.
    /// </summary>
    internal IEnumerator<Wait?> ShowInterstitialAdIfAllowed()
    {
        if (CurrentActiveChallenge.IsInChallenge || !UtilityClass.CheckCanPlayInterstitialAd() || !UtilityClass.isIntertitialAdsAvailable())
            yield break;
        DataManager.Instance.OnShowInLevelAd?.Invoke();
        yield return Wait.Seconds(AdNoticeSeconds);
        yield return Wait.Until(() => !IsCovered && TaskManager is not { LevelPhone.LevelPhoneCanvas.IsOn: true });
        UtilityClass.PlayInterstitialAdInLevel();
    }

    /// <summary>Saves the level's progress. The file is written at the end of the frame.</summary>
    internal void Save() => SaveManager.SaveLevelData(GetFolderName(), CurrentLevelName);
}
