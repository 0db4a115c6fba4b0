using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>What the level's script remembers, and the moments between its tasks.</summary>
public sealed partial class BaseLevelManager
{
    private const float AdNoticeSeconds = 1.5f;

    private BaseCutsceneManager[]? _talks;

    /// <summary>People talk in a room.</summary>
    internal bool IsTalkGoingOn => Array.Exists(_talks ??= [.. Node.Scene!.FindAll<BaseCutsceneManager>()], static talk => talk.IsTalking);

    /// <summary>Remembers a step of the story, once.</summary>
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

    /// <summary>Something special was done, which says which achievement that is for. Each level counts once, however often it is played.</summary>
    public void OnSpecialMoment(int number)
    {
        List<string> known = DataManager.Instance.gameData.achievementData.SpecialMoments;
        string moment = $"{CurrentLevelName} {number}";
        if (AchievementManager.Instance.Alive() is not { } achievements || known.Contains(moment))
            return;
        known.Add(moment);
        achievements.OnSpecialMoment(number);
        DataManager.Instance.SaveGameData();
    }

    /// <summary>The player is told before it comes.</summary>
    internal static IEnumerator<Wait?> ShowInterstitialAdIfAllowed()
    {
        if (CurrentActiveChallenge.IsInChallenge || !UtilityClass.CheckCanPlayInterstitialAd() || !UtilityClass.isIntertitialAdsAvailable())
            yield break;
        DataManager.Instance.OnShowInLevelAd?.Invoke();
        yield return Wait.Seconds(AdNoticeSeconds);
        UtilityClass.PlayInterstitialAdInLevel();
    }

    /// <summary>Writes the level's file.</summary>
    internal void Save() => SaveManager.SaveLevelData(GetFolderName(), CurrentLevelName);
}
