using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>How long the player has been at the level, over all visits.</summary>
public sealed class TimerManager : Component
{
    private const float SaveEvery = 5; // No player would miss more, should the game be killed.

    public BaseLevelManager? BaseLevelManager;
    public TextManager? TimerText;

    /// <summary>Seconds.</summary>
    public float Timer;

    public bool IsStopTimer;

    private int _shown = -1;

    public void StopTimer(bool value) => IsStopTimer = value;

    public void LoadSavedTimerData()
    {
        int index = GetSaveTimerIndex(BaseLevelManager!.CurrentLevelName);
        if (index < 0)
            return;
        Timer = SaveManager.LevelTimerData.JSONLevelTimer[index].value;
        SetTimerText();
    }

    public void SetTimerText()
    {
        if (TimerText == null || _shown == (int)Timer)
            return;
        _shown = (int)Timer;
        TimerText.SetTextValue($"{TimeSpan.FromSeconds(_shown):hh\\:mm\\:ss}");
    }

    public void UpdateTimerData()
    {
        if (!IsStopTimer)
            SaveTimer(BaseLevelManager!.CurrentLevelName);
    }

    public void SaveTimer(string levelName)
    {
        List<JSONLevelTimer> all = SaveManager.LevelTimerData.JSONLevelTimer;
        int index = GetSaveTimerIndex(levelName);
        if (index < 0)
            all.Add(new JSONLevelTimer { key = levelName, value = Timer });
        else
            all[index].value = Timer;
        SaveManager.SaveTimerData(BaseLevelManager!.GetFolderName());
    }

    public int GetSaveTimerIndex(string levelName) => SaveManager.LevelTimerData.JSONLevelTimer.FindIndex(entry => entry.key == levelName);

    protected override void Created()
    {
        BaseLevelManager ??= Scenes.Find<BaseLevelManager>(Node);
        SaveManager.LoadTimerData(BaseLevelManager!.GetFolderName());
    }

    protected override void Enabled() => LoadSavedTimerData();

    protected override void Started() => Every(1, SaveEvery, UpdateTimerData);

    protected override void EachFrame()
    {
        if (IsStopTimer)
            return;
        Timer += Time.Delta;
        SetTimerText();
    }

    /// <summary>However the level is left.</summary>
    protected override void Destroyed() => UpdateTimerData();
}
