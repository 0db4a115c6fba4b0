// Saves and restores which hints are done, and which were shown.
using Engine;

namespace Quor_Common;

public partial class BaseHintManager
{
    /// <summary>Restores which hints are done, which were shown and so are free, and what <see cref="LoadSolvingCustomHintHints"/> restores.</summary>
    public virtual void LoadFromSaveData()
    {
        foreach (int id in SaveManager.LevelData.completedHints.Where(id => GetHintClueObject(id)?.Puzzle is not { IsUnsolved: true }))
            MarkCompleted(id); // Hints of unsolved puzzles are left out: in old saves, some are listed as done though the player only looked at the puzzle.
        int level = GetSaveHintIndex(BaseLevelManager.CurrentLevelName);
        foreach (int id in level == -1 ? [] : SaveManager.LevelHintData.JSONShownHint[level].values)
            GetHintClueObject(id)?.IsShown = true;
        LoadSolvingCustomHintHints();
    }

    /// <summary>Restores which hint each puzzle has given last, and which explanations were shown.</summary>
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

    /// <summary>Marks a hint as done, with all others in its <see cref="HintClueObjects.OrderIDs"/>, and saves that.</summary>
    public void CompleteGivenHints([IdOf(typeof(HintClueObjects))] int hintUniqueID)
    {
        MarkCompleted(hintUniqueID);
        AddCompletedHints(hintUniqueID);
    }

    /// <summary>Only adds a hint to the saved list of those that are done. <see cref="CompleteGivenHints"/> also marks it as done now.</summary>
    public void AddCompletedHints(int hintID)
    {
        if (SaveManager.LevelData.completedHints.AddOnce(hintID))
            BaseLevelManager.Save();
    }

    /// <summary>Saves that a hint was shown, so that it is free at later visits. Forgotten when the level ends or is reset.</summary>
    public void AddShownHints(int hintID)
    {
        string name = BaseLevelManager.CurrentLevelName;
        JSONHint level = SaveManager.LevelHintData.JSONShownHint.GetOrAdd(entry => entry.key == name, () => new JSONHint { key = name });
        if (level.values.AddOnce(hintID))
            SaveManager.SaveHintData(BaseLevelManager.GetFolderName());
    }

    /// <summary>Returns the index of a level's entry among the saved hints; -1 if none of its hints was shown yet.</summary>
    /// <param name="levelName">As in <see cref="BaseLevelManager.CurrentLevelName"/>.</param>
    public int GetSaveHintIndex(string levelName) => SaveManager.LevelHintData.JSONShownHint.FindIndex(entry => entry.key == levelName);

    /// <summary>Saves how far the player has got with the explanation of a hint.</summary>
    /// <param name="HintID">Not the id of a hint, but the index of the explanation in <see cref="dynamicOrderList"/>.</param>
    /// <param name="SolvingInterChangeID">0: its text and picture were shown; 1: a button in the scene was pointed at, too.</param>
    public void AddHintInterCustomHintHints(int HintID, int SolvingInterChangeID) =>
        AddStage(SaveManager.LevelData.JSONIntKeyIntValueHintInterChange, HintID, SolvingInterChangeID);

    /// <summary>Saves which hint of a puzzle was given last, for puzzles that give another hint at each request.</summary>
    /// <param name="HintID">Id of the hint that leads to the puzzle.</param>
    /// <param name="SolvingInterChangeID">Which of the puzzle's hints, counted from 0.</param>
    public void AddSolvinCustomHintHints(int HintID, int SolvingInterChangeID) =>
        AddStage(SaveManager.LevelData.JSONIntKeyIntValuesSolvingHintInterChange, HintID, SolvingInterChangeID);

    /// <summary>Makes a hint free from now on, also at later visits.</summary>
    private void SetShown(HintClueObjects hint)
    {
        hint.IsShown = true;
        AddShownHints(hint.UniqueID);
    }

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
