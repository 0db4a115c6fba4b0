using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>The bar that shows how many of a level's steps the player has done.</summary>
public sealed partial class ProgressManager : LevelPart
{
    private const float FillSeconds = 0.4f;

    public TextManager? progressText;
    public Picture? progressImage;

    /// <summary>How many steps complete the level. If the scene sets none, they are counted.</summary>
    public float totalObjectCount;

    /// <summary>How much of the level the player has done, in percent. Computed by the game.</summary>
    public float progressValue;

    public int currentObjectCount;

    /// <summary>Whether the player has done all steps of the level, so that only its ending is left.</summary>
    internal bool IsDone => progressValue >= 100;

    private int _lastReported = -1;
    private Tween? _filling;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Shows the saved progress, and reports it to the server. Called when the level begins.</summary>
    public void InitLevelProgress()
    {
        if (progressImage == null)
        {
            BaseQuorCommonClass.ShowDebugText("Progress Bar Image is not Set in the Inspector Panel", "#FF0000", 2);
            return;
        }

        if (totalObjectCount == 0)
            totalObjectCount = LevelSteps.Count(Scenes.Find<AnimationManager>(Node), Scenes.Find<InventoryObjectManager>(Node), Scenes.Find<LevelScript>(Node));
        currentObjectCount = SaveManager.LevelData.currentObjectCount;
        progressValue = SaveManager.LevelData.currentLevelProgress;
        IniProgress((int)progressValue);
        ShowText();
        progressImage.Fill = progressValue / 100;
    }

    /// <summary>Counts one more step as done: saves the progress, shows it, and reports it to the server if the percentage has changed.</summary>
    public void SetProgressPercent()
    {
        if (progressImage == null || totalObjectCount == 0)
        {
            BaseQuorCommonClass.ShowDebugText(
                progressImage == null ? "Progress Bar Image is not Set in the Inspector Panel"
                    : "Total Object Count In Level Progress Manager is 0", "#FF0000", 2);
            return;
        }

        SaveManager.EndOpening(); // A player who has done a step has begun to play.
        currentObjectCount++;
        progressValue = currentObjectCount == totalObjectCount ? 100 : Math.Min(100, progressValue + 100 / totalObjectCount);
        SaveManager.LevelData.currentObjectCount = currentObjectCount;
        SaveManager.LevelData.currentLevelProgress = progressValue;
        BaseLevelManager.Save();
        Progress((int)progressValue);
        ShowText();
        _filling?.Stop();
        _filling = progressImage.Node.Change(progressImage.Fill, progressValue / 100, FillSeconds, fill => progressImage.Fill = fill, Ease.OutQuad);
    }

    /// <summary>Reports to the server how much of the level the player has done, in percent, even if it is the same as last time.</summary>
    public void IniProgress(int progress)
    {
        _lastReported = progress;
        DataManager.Instance.UpdateProgress(UtilityClass.DeviceId, Level, progress, UtilityData.gameName, null);
    }

    /// <summary>Reports to the server how much of the level the player has done, in percent, unless it is the same as last time.</summary>
    public void Progress(int progress)
    {
        if (progress != _lastReported)
            IniProgress(progress);
    }

    /// <summary>
    /// Returns the level's number within its chapter, counted from 1, as the server needs it. In spite of the name, sets nothing. In the second part of a
    /// chapter, numbers continue those of the first.
    /// </summary>
    /// <param name="enumLevelCategory">The level's chapter.</param>
    /// <param name="levelID">The level's number, counted from 1 through all chapters.</param>
    public int SetCurrentLevelNumber(EnumLevelCategory enumLevelCategory, int levelID)
    {
        int number = UtilityClass.GetCurrentLevelNumberFromCategory(enumLevelCategory, levelID);
        return UtilityClass.GetChapterData(enumLevelCategory) is { } part ? number + part.startLevel - 1 : number;
    }

    protected override void Started() => DataManager.Instance.LogLevelActivity(UtilityClass.DeviceId, UtilityData.gameName, Level, "started");

    private int Level => SetCurrentLevelNumber(Data.CurrentLevelCategory, Data.CurrentLevel);

    private void ShowText() => progressText?.SetTextValue($"{(int)progressValue}%");
}
