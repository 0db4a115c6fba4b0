using Engine;

namespace Quor_Common;

/// <summary>What is kept of hints.</summary>
public partial class BaseHintManager
{
    public virtual void LoadFromSaveData()
    {
        foreach (int id in SaveManager.LevelData.completedHints.Where(id => GetHintClueObject(id)?.Puzzle is not { IsUnsolved: true }))
            MarkCompleted(id); // Once, a look at a puzzle was enough for some: in older saves they are done too early.
        int level = GetSaveHintIndex(BaseLevelManager.CurrentLevelName);
        foreach (int id in level == -1 ? [] : SaveManager.LevelHintData.JSONShownHint[level].values)
            GetHintClueObject(id)?.IsShown = true;
        LoadSolvingCustomHintHints();
    }

    public void LoadSolvingCustomHintHints()
    {
        foreach (JSONIntKeyListValue entry in SaveManager.LevelData.JSONIntKeyIntValuesSolvingHintInterChange)
        {
            if (GetHintClueObject(entry.key) is { } hint)
                hint.CustomSolvingHintInterChnageId = entry.values.Append(hint.CustomSolvingHintInterChnageId).Max();
        }

        foreach (JSONIntKeyListValue entry in SaveManager.LevelData.JSONIntKeyIntValueHintInterChange)
        {
            if (entry.values.Count > 0)
                dynamicOrderList.ElementAtOrDefault(entry.key)?.HintInterchangeId = entry.values[^1];
        }
    }

    /// <summary>A step of the story is done, and with it all hints that led there.</summary>
    public void CompleteGivenHints([IdOf(typeof(HintClueObjects))] int hintUniqueID)
    {
        MarkCompleted(hintUniqueID);
        AddCompletedHints(hintUniqueID);
    }

    public void AddCompletedHints(int hintID)
    {
        if (SaveManager.LevelData.completedHints.AddOnce(hintID))
            BaseLevelManager.Save();
    }

    /// <summary>Remembers until the level's end that a hint was given.</summary>
    public void AddShownHints(int hintID)
    {
        List<JSONHint> levels = SaveManager.LevelHintData.JSONShownHint;
        int index = GetSaveHintIndex(BaseLevelManager.CurrentLevelName);
        if (index == -1)
        {
            index = levels.Count;
            levels.Add(new JSONHint { key = BaseLevelManager.CurrentLevelName });
        }

        if (levels[index].values.AddOnce(hintID))
            SaveManager.SaveHintData(BaseLevelManager.GetFolderName());
    }

    public int GetSaveHintIndex(string levelName) => SaveManager.LevelHintData.JSONShownHint.FindIndex(entry => entry.key == levelName);

    public void AddHintInterCustomHintHints(int HintID, int SolvingInterChangeID) => AddStage(SaveManager.LevelData.JSONIntKeyIntValueHintInterChange, HintID, SolvingInterChangeID);

    public void AddSolvinCustomHintHints(int HintID, int SolvingInterChangeID) => AddStage(SaveManager.LevelData.JSONIntKeyIntValuesSolvingHintInterChange, HintID, SolvingInterChangeID);

    private void AddStage(List<JSONIntKeyListValue> list, int key, int value)
    {
        if (list.AddOnce(key, value))
            BaseLevelManager.Save();
    }

    private void MarkCompleted(int id)
    {
        foreach (int other in GetHintClueObject(id)?.Completes ?? [])
            GetHintClueObject(other)?.IsCompleted = true;
    }
}
