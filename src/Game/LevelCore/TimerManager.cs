using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Counts how long the player has played the level, in all visits together, and saves it.</summary>
public sealed class TimerManager : LevelPart
{
    private const float SaveIntervalSeconds = 5; // A game that is killed forgets no more than this.

    public TextManager? TimerText;

    /// <summary>Seconds played in this level, in all visits together.</summary>
    public float Timer;

    /// <summary>Whether the clock is stopped, as during dialogues and in the menu.</summary>
    public bool IsStopTimer;

    private int _shownSeconds = -1;

    public void StopTimer(bool value) => IsStopTimer = value;

    public void LoadSavedTimerData()
    {
        int index = GetSaveTimerIndex(BaseLevelManager.CurrentLevelName);
        if (index < 0)
            return;
        Timer = SaveManager.LevelTimerData.JSONLevelTimer[index].value;
        SetTimerText();
    }

    public void SetTimerText()
    {
        if (TimerText == null || _shownSeconds == (int)Timer)
            return;
        _shownSeconds = (int)Timer;
        TimerText.SetTextValue($"{TimeSpan.FromSeconds(_shownSeconds):hh\\:mm\\:ss}");
    }

    /// <summary>Saves how long the player has played the level. Does nothing while the clock is stopped, so call this before you stop it.</summary>
    public void UpdateTimerData()
    {
        if (!IsStopTimer)
            SaveTimer(BaseLevelManager.CurrentLevelName);
    }

    /// <summary>Saves the time played as that of the level with this name, such as "Level717".</summary>
    public void SaveTimer(string levelName)
    {
        SaveManager.LevelTimerData.JSONLevelTimer.GetOrAdd(entry => entry.key == levelName, () => new JSONLevelTimer { key = levelName }).value = Timer;
        SaveManager.SaveTimerData(BaseLevelManager.GetFolderName());
    }

    /// <summary>Returns the index of a level's entry among the saved times; -1 if it has none.</summary>
    /// <param name="levelName">Such as "Level717".</param>
    public int GetSaveTimerIndex(string levelName) => SaveManager.LevelTimerData.JSONLevelTimer.FindIndex(entry => entry.key == levelName);

    protected override void Created() => SaveManager.LoadTimerData(BaseLevelManager.GetFolderName());

    protected override void Enabled() => LoadSavedTimerData();

    protected override void Started() => Every(1, SaveIntervalSeconds, UpdateTimerData);

    protected override void EachFrame()
    {
        if (IsStopTimer)
            return;
        Timer += Time.Delta;
        SetTimerText();
    }

    /// <summary>
    /// Saves the time when the level is left, unless the clock is stopped: then it was saved before, or the level has ended and its time was deleted.
    /// </summary>
    protected override void Destroyed() => UpdateTimerData();
}
