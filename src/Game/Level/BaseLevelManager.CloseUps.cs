using Next = Quor_Common.DoNextOnComplete;

namespace Quor_Common;

/// <summary>What is open over the room, and what that means for the music and the hints.</summary>
public sealed partial class BaseLevelManager
{
    /// <summary>Quieter while something is open.</summary>
    public List<AudioManager> BGAudioManagers = [];

    public bool IsInZoomShot { get; private set; }
    public bool IsInInnerPanel { get; private set; }
    public bool IsInSettingsPage { get; private set; }
    public bool IsInStorePage { get; private set; }

    /// <summary>The room is on its way nearer or back.</summary>
    public bool IsInZoomShotProcess { get; private set; }

    /// <summary>Otherwise the hint button does nothing.</summary>
    public bool CanShowHint { get; private set; }

    public void SetIsInZoomShot(bool value)
    {
        IsInZoomShot = value;
        ChangeBGAudioVolume(value);
    }

    public void SetIsInInnerPanel(bool value)
    {
        IsInInnerPanel = value;
        ChangeBGAudioVolume(value);
    }

    public void SetIsInSettingsPage(bool value)
    {
        IsInSettingsPage = value;
        ChangeBGAudioVolume(value);
    }

    public void SetIsInStorePage(bool value)
    {
        IsInStorePage = value;
        ChangeBGAudioVolume(value);
    }

    public void SetCanShowHint(bool value) => CanShowHint = value;

    public bool GetIsInZoomShot() => IsInZoomShot;

    public bool GetIsInInnerPanel() => IsInInnerPanel;

    /// <param name="value">Quieter; otherwise only if nothing else is open.</param>
    public void ChangeBGAudioVolume(bool value)
    {
        bool isQuiet = value || IsInZoomShot || IsInInnerPanel || IsInSettingsPage || IsInStorePage;
        BGAudioManagers.ForEach(player => player.ChangeBGMusicVolume(isQuiet));
    }

    /// <summary>Opens or closes what a finished step leads to.</summary>
    public void DoNextOnComplete(Next doNextOnComplete, int nextID, float delayTime)
    {
        switch (doNextOnComplete)
        {
            case Next.CloseZS:
                ZoomShotManager?.CloseCurrentZoomShot(delayTime);
                break;
            case Next.OpenZS:
                ZoomShotManager?.OpenNewZoomShot(nextID, delayTime);
                break;
            case Next.CloseIP:
                InnerPanelManager?.CloseCurrentInnerPanel(delayTime);
                break;
            case Next.OpenIP:
                InnerPanelManager?.OpenNewInnerPanel(nextID, delayTime);
                break;
        }
    }
}
