using Engine;

namespace Quor_Common;

/// <summary>A panel: a view over the room in which the player reads something, or looks into a thing from the inventory.</summary>
public sealed partial class InnerPanels : CloseUpRecord
{
    /// <summary>The object that is shown while the panel is open.</summary>
    public Node? InnerPanel;

    /// <summary>Id of the hint that leads to the panel, and counts as followed when it opens; -1 if there is none.</summary>
    [IdOf(typeof(HintClueObjects))]
    public int InnerPanelHintID = -1;

    /// <summary>Id of the kind of thing that the panel shows, if it is opened from the inventory; otherwise -1.</summary>
    [IdOf(typeof(InventoryObjects))]
    public int InventoryObjectUniqueID = -1;

    /// <summary>Whether the panel opens and closes with an animation. Only a <see cref="NewInnerPanelManager"/> has one.</summary>
    public bool ShowAnimation;

    public SceneEvent OnInnerPanelOpened = new();
    public SceneEvent OnInnerPanelClosed = new();

    internal override Node? View => InnerPanel;

    public void SetInnerPanelState(bool value) => InnerPanel?.IsOn = value;
}
