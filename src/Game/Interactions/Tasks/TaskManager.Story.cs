// The text that somebody says at the beginning of a level, and the one at its end.
using Engine;

namespace Quor_Common;

public sealed partial class TaskManager
{
    public StartEndTextPanel StartEndTextPanel = new();

    // Raised when the player closes the text.
    public SceneEvent OnStartTextShown = new();
    public SceneEvent OnEndTextShown = new();

    /// <summary>
    /// Whether the story before the level (<see cref="StartEndTextPanel.StartLocalizationText"/>) is shown when the player enters it for the first time.
    /// </summary>
    public bool HasStartingText { get; set; }

    // Whether the player has read and closed the text, now or at an earlier visit.
    public bool IsStartingTextShown { get; set; }
    public bool IsEndingTextShown { get; set; }

    /// <summary>Shows the text at the end of the level, and stops the level's clock.</summary>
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
        CloseStartEndText();
        BaseLevelManager.ChangeBGAudioVolume(false);
        IsStartingTextShown = SaveManager.LevelData.isStartTextShown = true;
        BaseLevelManager.Save();
    }

    private void OnEndTextClosed()
    {
        OnEndTextShown.Raise();
        CloseStartEndText();
        IsEndingTextShown = SaveManager.LevelData.isEndTextShown = true;
        BaseLevelManager.Save();
    }

    private void CloseStartEndText()
    {
        HideStartEndText();
        StartEndAudioManager?.StartPlayingAudio(0);
        StartEndTextPanel.StartEndCloseButton?.OnClick.RemoveAll();
    }
}
