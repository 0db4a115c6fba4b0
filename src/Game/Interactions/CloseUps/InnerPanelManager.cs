using Engine;

namespace Quor_Common;

/// <summary>Opens and closes the panels of a level, one at a time and never beside a close-up. These don't move.</summary>
public partial class InnerPanelManager : CloseUpManager
{
    public List<InnerPanels> InnerPanels = [];
    public InnerPanelFrame InnerPanelFrame = new();

    /// <summary>For levels without a sound set: 0 closes, 1 opens.</summary>
    public AudioManager? InnerPanelAudioManager;

    public InnerPanels? OpenedInnerPanel { get; set; }

    private protected override Button? CloseButton => InnerPanelFrame.closeButton;

    private protected override bool CanClose { set => InnerPanelFrame.canClick = value; }

    private protected override List<JSONIntKeyListValue> SavedClues => SaveManager.LevelData.JSONInnerClickEnable;

    public void SetUpInnerPanelManager()
    {
        foreach (InnerPanels panel in InnerPanels)
            BindTriggerButton(panel, () => OnInnerPanelButtonClicked(panel));
        InnerPanelFrame.closeButton?.OnClick.Add(OnInnerPanelCloseButtonClicked);
    }

    public void LoadInnerShotSaveData() => RestoreClues(FindInnerPanel);

    public InnerPanels? FindInnerPanel(int uniqueID) => InnerPanels.Find(panel => panel.UniqueID == uniqueID);

    /// <summary>Opens a panel as a tap would.</summary>
    public virtual void OpenNewInnerPanel([IdOf(typeof(InnerPanels))] int innerPanelUniqueID)
    {
        if (FindInnerPanel(innerPanelUniqueID) is { } panel)
            OnInnerPanelButtonClicked(panel);
    }

    public virtual void OpenNewInnerPanel(int innerPanelUniqueID, float delayTime) => OpenNewInnerPanel(innerPanelUniqueID, delayTime, true);

    public virtual void OpenNewInnerPanel(int innerPanelUniqueID, bool CanUseAnim) => OpenNewInnerPanel(innerPanelUniqueID, 0, CanUseAnim);

    public virtual void OpenNewInnerPanel(int innerPanelUniqueID, float delayTime, bool CanUseAnim)
    {
        if (FindInnerPanel(innerPanelUniqueID) is not { } panel)
            return;
        BlockTouches();
        Later(delayTime, () =>
        {
            if (panel.CanClick && panel != OpenedInnerPanel)
                RunWithAnimation(CanUseAnim, () => OnInnerPanelButtonClicked(panel));
            else
                UnblockTouches();
        });
    }

    /// <summary>Closes what is open. If nothing is, it only lets the player act again.</summary>
    public void CloseCurrentInnerPanel()
    {
        Transition.Finish();
        if (OpenedInnerPanel == null)
        {
            UnblockTouches();
            return;
        }

        if (CanPlayOpenCloseAnimation)
            BlockLateTouches();
        CloseOpenedInnerPanel();
    }

    public void CloseCurrentInnerPanel(float delayTime)
    {
        if (OpenedInnerPanel is not { } panel)
        {
            UnblockTouches();
            return;
        }

        BlockTouches();
        CloseLater(delayTime, () =>
        {
            if (OpenedInnerPanel == null || OpenedInnerPanel == panel) // One that was opened meanwhile stays.
                CloseCurrentInnerPanel();
        });
    }

    public virtual void CloseCurrentInnerPanel(bool CanUseAnim) => RunWithAnimation(CanUseAnim, CloseCurrentInnerPanel);

    public void OnInnerPanelProcessed(int innerPanelUniqueID, bool CallOnNext) => CountCollected(FindInnerPanel(innerPanelUniqueID), CallOnNext);

    protected virtual void OnInnerPanelButtonClicked(InnerPanels innerPanel)
    {
        if (!innerPanel.CanClick || innerPanel == OpenedInnerPanel)
            return;
        Transition.Finish();
        if (BaseLevelManager.GetIsInZoomShot())
            BaseLevelManager.ZoomShotManager?.CloseAllZoomShots(false);
        if (BaseLevelManager.GetIsInInnerPanel())
            CloseCurrentInnerPanel(false);
        StopBlockingLateTouches();
        if (innerPanel.InnerPanelHintID != -1)
            BaseLevelManager.BaseHintManager?.OnHintObjectInnerPanel(innerPanel.InnerPanelHintID);

        innerPanel.SetInnerPanelState(true);
        InnerPanelFrame.SetFrameState(true);
        OpenedInnerPanel = innerPanel;
        BaseLevelManager.SetIsInInnerPanel(true);
        BlockTouches();
        OpenClickedInnerPanel(innerPanel);
    }

    protected virtual void OpenClickedInnerPanel(InnerPanels innerPanel)
    {
        CloseUpTransition.Centre(innerPanel.InnerPanel);
        FinishOpening(innerPanel);
    }

    protected virtual void CloseOpenedInnerPanel()
    {
        if (OpenedInnerPanel is { } panel)
            FinishClosing(panel);
    }

    private protected void FinishOpening(InnerPanels panel)
    {
        UnblockTouches();
        panel.OnInnerPanelOpened.Raise();
        BaseLevelManager.OnZoomShotFullyOpened?.Invoke();
    }

    private protected void FinishClosing(InnerPanels panel)
    {
        InnerPanelFrame.SetFrameState(false);
        panel.SetInnerPanelState(false);
        OpenedInnerPanel = null;
        BaseLevelManager.SetIsInInnerPanel(false);
        UnblockTouches();
        panel.OnInnerPanelClosed.Raise();
    }

    private protected void PlaySound(Action<QuorAudioManager> play, int clip)
    {
        if (QuorAudioManager.Instance is { } sounds)
            play(sounds);
        else
            InnerPanelAudioManager?.StartPlayingAudio(clip);
    }

    private void OnInnerPanelCloseButtonClicked()
    {
        if (OpenedInnerPanel == null || !InnerPanelFrame.canClick)
            return;
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // It was about what closes now.
        PlaySound(static sounds => sounds.PlayInnerPanelCloseSound(), 0);
        CloseOpenedInnerPanel();
    }
}
