using Engine;

namespace Quor_Common;

/// <summary>Something that the player reads or opens over the room, also from the bar.</summary>
public sealed partial class InnerPanels : CloseUpRecord
{
    public Node? InnerPanel;

    /// <summary>The hint that is done when it opens.</summary>
    [IdOf(typeof(HintClueObjects))] public int InnerPanelHintID = -1;

    /// <summary>The kind of thing from whose slot it comes.</summary>
    [IdOf(typeof(InventoryObjects))] public int InventoryObjectUniqueID = -1;

    /// <summary>It flies in and out, if the level's panels do.</summary>
    public bool ShowAnimation;

    public SceneEvent OnInnerPanelOpened = new();
    public SceneEvent OnInnerPanelClosed = new();

    internal override Node? View => InnerPanel;

    public void SetInnerPanelState(bool value) => InnerPanel?.IsOn = value;
}
