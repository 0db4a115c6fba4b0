using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

/// <summary>What follows a level: it is recorded, and the result page comes. Or the player leaves it, or begins it anew.</summary>
public sealed partial class GameManager
{
    private const int Completed = 0;

    public override void LoadCongratulationsPage(int id, float timer)
    {
        UtilityClass.AnalyticsLevelEnd(Data.CurrentLevel);
        Data.congratulationPageId = id;
        Data.lastLevelCompletedTime = (int)timer;
        if (id == Completed) // A skipped level was never that fast.
        {
            SetBestTimeCompletion();
            SetAllCompletedLevels();
        }
        else
        {
            UtilityData.LEVEL_SKIPED = 1; // Until the result page is left.
        }

        bool isOwn = !CurrentActiveChallenge.IsInChallenge;
        if (isOwn)
        {
            Hub.ResetFirstTaskShown(Data.CurrentLevel);
            Data.IsResultDue = true;
        }

        Hub.SaveGameData(); // First: a start that finds this makes up for the rest.
        if (isOwn)
            Hub.UpdateLevelStateOnComplete();
        Hub.LoadResult();
    }

    public void SetBestTimeCompletion()
    {
        int index = Math.Max(0, Data.CurrentLevel - 1);
        if (Data.bestTimeCompletions == null || Data.bestTimeCompletions.Length <= index)
            Array.Resize(ref Data.bestTimeCompletions, Math.Max(UtilityData.totalLevels, index + 1));
        BestTimeCompletion best = Data.bestTimeCompletions[index] ??= new BestTimeCompletion();
        int seconds = Data.lastLevelCompletedTime;
        if (!best.initialCheck)
        {
            best.initialCheck = true;
            best.bestTimeCompletion = best.lastTimeCompletion = seconds;
        }
        else if (seconds < best.bestTimeCompletion)
        {
            best.bestTimeCompletion = seconds;
        }
    }

    /// <summary>One entry for each level with its best time; the one that improved last stands at the end.</summary>
    public void SetAllCompletedLevels()
    {
        List<LevelCompletionData> all = Data.AllCompletedLevels ??= [];
        LevelCompletionData? entry = all.Find(entry => entry.LevelNo == Data.CurrentLevel);
        int seconds = Data.lastLevelCompletedTime;
        if (entry != null && seconds >= entry.LevelTime)
            return;
        if (entry != null)
            all.Remove(entry);
        all.Add(new LevelCompletionData { LevelNo = Data.CurrentLevel, LevelTime = seconds });
    }

    /// <summary>The player leaves; the settings page loads the menu.</summary>
    public void OnHome()
    {
        _ = Hub.OnChallengeLeftAsync();
        Helps?.GoHome();
    }

    public void ResetCurrentLevel()
    {
        if (SaveManager.HasEnded)
            return;
        _ = Hub.OnChallengeLeftAsync();
        Helps?.ResetCurrentLevel();
        Later(ResetSeconds, LoadCurrentScene);
    }

    /// <summary>Offers to show how the level is done.</summary>
    public void ShowWalkthrough() => Helps?.OnClickLevelWalkthroughButton();

    public void SkipCurrentLevel() => Helps?.OnClickLevelSkip();

    private void LoadCurrentScene()
    {
        if (loadingPage != null)
            loadingPage.Load(Data.CurrentLevel);
        else
            Scenes.Load(Node.Scene!.Name);
    }
}
