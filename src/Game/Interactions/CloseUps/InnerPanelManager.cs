using Engine;

namespace Quor_Common;

/// <summary>
/// Opens and closes a level's panels: views over the room in which the player reads something, or looks into a thing from the inventory. Only one panel
/// or close-up is open at a time. Here, panels appear at once; <see cref="NewInnerPanelManager"/> animates them.
/// </summary>
public partial class InnerPanelManager : CloseUpManager
{
    public List<InnerPanels> InnerPanels = [];
    public InnerPanelFrame InnerPanelFrame = new();

    /// <summary>Sounds for scenes without a <see cref="QuorAudioManager"/>. 0: the player closes a panel; 1: one opens with an animation.</summary>
    public AudioManager? InnerPanelAudioManager;

    /// <summary>The panel that is open; null if none is.</summary>
    public InnerPanels? OpenedInnerPanel { get; set; }

    // The close-up to which the player comes back when they close the open panel; null if that leads to the room.
    private ZoomShots? _closeUpBehind;

    private protected override Button? CloseButton => InnerPanelFrame.closeButton;

    private protected override CloseUpRecord? OpenedView => OpenedInnerPanel;

    private protected override bool CanClose { set => InnerPanelFrame.canClick = value; }

    private protected override void CloseOpenedView() => CloseOpenedInnerPanel();

    private protected override List<JSONIntKeyListValue> SavedClues => SaveManager.LevelData.JSONInnerClickEnable;

    public void SetUpInnerPanelManager()
    {
        foreach (InnerPanels panel in InnerPanels)
            BindTriggerButton(panel, () => OnInnerPanelButtonClicked(panel));
        InnerPanelFrame.closeButton?.OnClick.Add(OnInnerPanelCloseButtonClicked);
    }

    /// <summary>Restores which clues in panels were seen, and the close-ups that can be opened since then.</summary>
    public void LoadInnerShotSaveData() => RestoreClues(FindInnerPanel);

    public InnerPanels? FindInnerPanel(int uniqueID) => InnerPanels.Find(panel => panel.UniqueID == uniqueID);

    /// <summary>Returns the panel that opens when the player taps on a thing in the inventory; null if none does.</summary>
    internal InnerPanels? FindInnerPanel(InventoryObjects thing) => thing.HasInnerPanel ? FindInnerPanel(thing.InnerPanelIDToOpen) : null;

    /// <summary>
    /// Opens a panel, and first closes the panel or close-ups that are open. Does nothing if it is open already, or if the panel's
    /// <see cref="CloseUpRecord.CanClick"/> is false.
    /// </summary>
    public virtual void OpenNewInnerPanel([IdOf(typeof(InnerPanels))] int innerPanelUniqueID)
    {
        if (FindInnerPanel(innerPanelUniqueID) is { } panel)
            OnInnerPanelButtonClicked(panel);
    }

    /// <summary>
    /// True only while an open close-up makes way for the panel of a thing in the inventory. The player comes back from there, so puzzles aren't reset.
    /// </summary>
    internal bool IsCoveringCloseUp { get; private set; }

    /// <summary>
    /// Opens the panel of a thing in the inventory. If a close-up is open, closing the panel leads back there. If the last move of a puzzle is still going on,
    /// the panel opens only after it, and not at all if that solves the puzzle.
    /// </summary>
    /// <param name="innerPanelUniqueID">Id of the panel in <see cref="InnerPanels"/>.</param>
    internal void OpenFromInventory(int innerPanelUniqueID)
    {
        if (!TryLeave(Retry) || BaseLevelManager.ZoomShotManager?.TryLeave(Retry) == false)
            return;
        ZoomShots? closeUp = BaseLevelManager.ZoomShotManager?.OpenedZoomShot ?? _closeUpBehind;
        IsCoveringCloseUp = BaseLevelManager.ZoomShotManager is { OpenedZoomShot: not null };
        OpenNewInnerPanel(innerPanelUniqueID);
        IsCoveringCloseUp = false;
        _closeUpBehind = OpenedInnerPanel == null ? null : closeUp;

        void Retry() => OpenFromInventory(innerPanelUniqueID);
    }

    public virtual void OpenNewInnerPanel(int innerPanelUniqueID, float delayTime) => OpenNewInnerPanel(innerPanelUniqueID, delayTime, true);

    public virtual void OpenNewInnerPanel(int innerPanelUniqueID, bool CanUseAnim) => OpenNewInnerPanel(innerPanelUniqueID, 0, CanUseAnim);

    /// <summary>Opens a panel after some seconds, if its <c>CanClick</c> is set by then. Touches are blocked until then.</summary>
    /// <param name="CanUseAnim">Whether it opens with an animation. Has no effect without a <see cref="NewInnerPanelManager"/>.</param>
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

    /// <summary>Closes the open panel. If none is open, it only unblocks touches.</summary>
    public void CloseCurrentInnerPanel() => CloseByItself();

    /// <summary>
    /// Closes the open panel after some seconds, or earlier if the player taps its close button or beside it. If none is open, this only unblocks touches.
    /// </summary>
    public void CloseCurrentInnerPanel(float delayTime) => CloseByItself(delayTime, true);

    public virtual void CloseCurrentInnerPanel(bool CanUseAnim) => RunWithAnimation(CanUseAnim, CloseCurrentInnerPanel);

    /// <summary>Counts one thing as collected in a panel. After the last one, the panel is completed.</summary>
    /// <param name="CallOnNext">Whether the panel's <c>DoNextOnComplete</c> follows then.</param>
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
        BaseLevelManager.HideHintObject(); // The panel covers what the hint points at.
        IgnoreLateInput();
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
        _closeUpBehind = null;
        BaseLevelManager.SetIsInInnerPanel(false);
        UnblockTouches();
        panel.OnInnerPanelClosed.Raise();
    }

    private void OnInnerPanelCloseButtonClicked()
    {
        if (OpenedInnerPanel == null || !InnerPanelFrame.canClick || StaysOpen() || !TryLeave(OnInnerPanelCloseButtonClicked))
            return;
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // Hides a remark about the panel.
        QuorAudioManager.Play(static sounds => sounds.PlayInnerPanelCloseSound(), InnerPanelAudioManager, 0);
        if (_closeUpBehind is { TriggerButton.Node.IsShown: true } closeUp) // Hidden if nothing is left to do in the close-up.
        {
            CloseCurrentInnerPanel(false);
            BaseLevelManager.ZoomShotManager?.ReturnTo(closeUp);
            return;
        }

        CloseOpenedInnerPanel();
    }
}
