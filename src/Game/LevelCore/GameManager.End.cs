using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

// How a level ends: completed or skipped, left for the menu, or restarted.
public sealed partial class GameManager
{
    public override void LoadCongratulationsPage(int id, float timer)
    {
        UtilityClass.AnalyticsLevelEnd(Data.CurrentLevel);
        Data.congratulationPageId = id;
        Data.lastLevelCompletedTime = (int)timer;
        if (id == LevelEnd.Completed) // The time of a skipped level is no best time.
        {
            SetBestTimeCompletion();
            SetAllCompletedLevels();
        }
        else
        {
            UtilityData.LEVEL_SKIPED = 1; // Set back to 0 when the result page is left.
        }

        bool isOwn = !CurrentActiveChallenge.IsInChallenge;
        if (isOwn)
        {
            Hub.ResetFirstTaskShown(Data.CurrentLevel);
            Data.IsResultDue = true;
            Data.LevelOfResult = Data.CurrentLevel;
        }

        Hub.SaveGameData(); // Saved first: if the game is killed now, its next start does the rest.
        if (isOwn)
            Hub.UpdateLevelStateOnComplete();
        Hub.OpenResultPage();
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

    /// <summary>
    /// Notes the time of the level that was just completed, if it is the player's best there. The caller saves the record. There is one entry for each
    /// completed level; the one that improved last is at the end.
    /// </summary>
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

    /// <summary>Saves the level when the player leaves it, and ends a friend's challenge. Doesn't load the menu: that is left to the caller.</summary>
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

    /// <summary>
    /// Opens the dialog that offers the level's walkthrough, the page that shows how the level is solved: for its price, or for free, for example if it was
    /// paid for before. If the player has nothing to pay with, tells them so.
    /// </summary>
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
