using Engine;

namespace Quor_Common;

/// <summary>What is told before a level and after it.</summary>
public sealed partial class TaskManager
{
    public StartEndTextPanel StartEndTextPanel = new();

    public SceneEvent OnStartTextShown = new();
    public SceneEvent OnEndTextShown = new();

    public bool HasStartingText { get; set; }

    // The player has put them away.
    public bool IsStartingTextShown { get; set; }
    public bool IsEndingTextShown { get; set; }

    public void ShowEndingText()
    {
        BaseLevelManager.TimerManager?.IsStopTimer = true;
        StartEndTextPanel.ShowEndText();
        StartEndTextPanel.StartEndCloseButton?.OnClick.Add(OnEndTextClosed);
    }

    public void HideStartEndText() => StartEndTextPanel.HideStartEndText();

    private void ShowStartingText()
    {
        StartEndTextPanel.ShowStartText();
        StartEndTextPanel.StartEndCloseButton?.OnClick.Add(OnStartTextClosed);
        BaseLevelManager.ChangeBGAudioVolume(true);
    }

    private void OnStartTextClosed()
    {
        OnStartTextShown.Raise();
        PutStoryAway();
        BaseLevelManager.ChangeBGAudioVolume(false);
        IsStartingTextShown = SaveManager.LevelData.isStartTextShown = true;
        BaseLevelManager.Save();
    }

    private void OnEndTextClosed()
    {
        OnEndTextShown.Raise();
        PutStoryAway();
        IsEndingTextShown = SaveManager.LevelData.isEndTextShown = true;
        BaseLevelManager.Save();
    }

    private void PutStoryAway()
    {
        HideStartEndText();
        StartEndAudioManager?.StartPlayingAudio(0);
        StartEndTextPanel.StartEndCloseButton?.OnClick.RemoveAll();
    }
}
