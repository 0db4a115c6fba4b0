using Engine;

namespace Quor_Common;

/// <summary>
/// Opens and closes panels with an animation: they grow out of their button, or out of the inventory's slot with the thing that they show, and shrink back into
/// it. When the panel of a thing from the inventory has opened with its animation, the clue in it counts as seen.
/// </summary>
public sealed class NewInnerPanelManager : InnerPanelManager
{
    private const float CrossSeconds = 0.15f; // How long the close button takes to appear. It lies still, so it is hidden while the panel moves.

    public float InnerPanelAnimationDuration { get; set; } = 0.4f;
    public Ease InnerPanelAnimationType { get; set; } = Ease.InOutSine;

    /// <summary>Marks the clue in a panel as seen, lets the player open the close-ups that it tells of, and saves that.</summary>
    public void FindZSandActive([IdOf(typeof(InnerPanels))] int uniqueID) => RevealClue(FindInnerPanel(uniqueID));

    protected override void OpenClickedInnerPanel(InnerPanels innerPanel)
    {
        if (Origin(innerPanel) is not { } origin)
        {
            base.OpenClickedInnerPanel(innerPanel);
            return;
        }

        QuorAudioManager.Play(static sounds => sounds.PlayInnerPanelOpenSound(), InnerPanelAudioManager, 1);
        CloseButton?.Node.Alpha = 0;
        Transition.Open([innerPanel.InnerPanel], InnerPanelFrame.innerPanelFrame, () => origin.WorldPosition,
            InnerPanelAnimationDuration, InnerPanelAnimationType, () =>
            {
                CloseButton?.Node.FadeTo(1, CrossSeconds);
                FinishOpening(innerPanel);
                if (innerPanel.InventoryObjectUniqueID != -1)
                    FindZSandActive(innerPanel.UniqueID);
            });
    }

    protected override void CloseOpenedInnerPanel()
    {
        if (OpenedInnerPanel is not { } panel)
            return;
        if (Origin(panel) is not { } origin)
        {
            base.CloseOpenedInnerPanel();
            return;
        }

        BlockTouches();
        CloseButton?.Node.StopTweens();
        CloseButton?.Node.Alpha = 0;
        Transition.Close([panel.InnerPanel], InnerPanelFrame.innerPanelFrame, () => origin.WorldPosition,
            InnerPanelAnimationDuration, InnerPanelAnimationType, () =>
            {
                CloseButton?.Node.Alpha = 1; // The next panel may open without animation.
                FinishClosing(panel);
            });
    }

    /// <summary>The object out of which a panel grows, and into which it shrinks; null if it opens and closes without animation.</summary>
    private Node? Origin(InnerPanels panel)
    {
        if (!CanPlayOpenCloseAnimation || !panel.ShowAnimation)
            return null;
        return panel.InventoryObjectUniqueID == -1
            ? panel.TriggerButton?.Node
            : BaseLevelManager.InventoryObjectManager?.FindInventoryObject(panel.InventoryObjectUniqueID)?.InventorySlot?.Node ?? panel.TriggerButton?.Node;
    }
}
