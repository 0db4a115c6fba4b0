using Korb_Mirel;
using Next = Quor_Common.DoNextOnComplete;

namespace Quor_Common;

// What is open over the room: a close-up, a panel, the menu or the store. The music is quieter meanwhile.
public sealed partial class BaseLevelManager
{
    /// <summary>Players of the level's music, which is quieter while something is open over the room.</summary>
    public List<AudioManager> BGAudioManagers = [];

    public bool IsInZoomShot { get; private set; }
    public bool IsInInnerPanel { get; private set; }
    public bool IsInSettingsPage { get; private set; }
    public bool IsInStorePage { get; private set; }

    /// <summary>Whether the room is growing or shrinking because a close-up opens or closes.</summary>
    public bool IsInZoomShotProcess { get; private set; }

    /// <summary>
    /// If false, the hint button has to wait: while a step plays, a solved puzzle is celebrated, or a close-up or panel opens or closes.
    /// </summary>
    public bool CanShowHint { get => field && !IsStepPlayed; private set; }

    /// <summary>Whether the menu, the store or a dialog covers the level. All clocks in the level stand still meanwhile.</summary>
    internal bool IsCovered => IsInSettingsPage || IsInStorePage || PopUpPage.isPopuP;

    /// <summary>
    /// Whether something lies over the room and its close-ups that the player has opened to work on it or to read it: the window of a puzzle or game, a hint
    /// page, or the picture of a clue.
    /// </summary>
    internal bool IsWindowOpen => MainContainerLevelManager is { IsWindowOpen: true } || SolvingHintPanelManager is { IsOpen: true }
        || TaskManager is { SpotDifferenceManager.IsOpen: true };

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

    /// <param name="value">True: makes the music quieter. False: makes it louder again, unless something is still open.</param>
    public void ChangeBGAudioVolume(bool value)
    {
        bool isQuiet = value || IsInZoomShot || IsInInnerPanel || IsInSettingsPage || IsInStorePage || MainContainerLevelManager is { IsWindowOpen: true };
        BGAudioManagers.ForEach(player => player.ChangeBGMusicVolume(isQuiet));
    }

    /// <summary>
    /// Closes the open close-up or panel, or opens another one. Called when a step of an object, a close-up or a panel is finished for which the scene asks for
    /// that.
    /// </summary>
    /// <param name="doNextOnComplete">What to open or close. <c>Nothing</c> and <c>CanDoNextAnim</c> do nothing here.</param>
    /// <param name="nextID">Id of the close-up or panel to open. Not used when one is closed.</param>
    /// <param name="delayTime">Seconds to wait before that.</param>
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
