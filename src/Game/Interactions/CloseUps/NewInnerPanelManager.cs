using Engine;

namespace Quor_Common;

/// <summary>Here panels fly out of their button, or out of the slot of the thing that they show, and back. A thing's panel may hold a clue.</summary>
public sealed class NewInnerPanelManager : InnerPanelManager
{
    public float InnerPanelAnimationDuration { get; set; } = 0.4f;
    public Ease InnerPanelAnimationType { get; set; } = Ease.InOutSine;

    public void FindZSandActive([IdOf(typeof(InnerPanels))] int uniqueID) => RevealClue(FindInnerPanel(uniqueID));

    protected override void OpenClickedInnerPanel(InnerPanels innerPanel)
    {
        if (Origin(innerPanel) is not { } origin)
        {
            base.OpenClickedInnerPanel(innerPanel);
            return;
        }

        PlaySound(static sounds => sounds.PlayInnerPanelOpenSound(), 1);
        Transition.Open([innerPanel.InnerPanel], InnerPanelFrame.innerPanelFrame, () => origin.WorldPosition, InnerPanelAnimationDuration, InnerPanelAnimationType, () =>
        {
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
        Transition.Close([panel.InnerPanel], InnerPanelFrame.innerPanelFrame, () => origin.WorldPosition, InnerPanelAnimationDuration, InnerPanelAnimationType, () => FinishClosing(panel));
    }

    /// <summary>Where it comes from and goes to; nowhere if it is just there.</summary>
    private Node? Origin(InnerPanels panel)
    {
        if (!CanPlayOpenCloseAnimation || !panel.ShowAnimation)
            return null;
        return panel.InventoryObjectUniqueID == -1
            ? panel.TriggerButton?.Node
            : BaseLevelManager.InventoryObjectManager?.FindInventoryObject(panel.InventoryObjectUniqueID)?.InventorySlot?.Node ?? panel.TriggerButton?.Node;
    }
}
