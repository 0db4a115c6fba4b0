using Engine;

namespace Quor_Common;

/// <summary>One thing that lies in the scene and can be picked up.</summary>
public sealed class InventoryObjectCollectable
{
    /// <summary>The kind's picture if none is given.</summary>
    public Art? Sprite;
    public string Name = "";
    [Id] public int UniqueID = -1;

    /// <summary>The kind that lists it.</summary>
    public int InventoryObjectUniqueID = -1;

    /// <summary>The kind's name if none is given.</summary>
    [TextKey] public string LocalizationText = "";

    /// <summary>Something is remarked when it lies in the bar.</summary>
    public bool HasEndText;
    [TextKey] public string OnendLocalizationText = "";

    /// <summary>The thing in the scene.</summary>
    public Button? TriggerButton;

    /// <summary>How often it can still be used.</summary>
    public int ObjectLifeTime = -1;

    /// <summary>The close-up in which it lies, or else the panel.</summary>
    [IdOf(typeof(ZoomShots))] public int ZoomShotIndex = -1;
    [IdOf(typeof(InnerPanels))] public int InnerPanelIndex = -1;

    public bool CanClick;

    /// <summary>Its picture comes from where the thing lay.</summary>
    public bool FromBG = true;

    /// <summary>Written in a scene, the player has it from the beginning.</summary>
    public bool IsCollected;

    public bool IsChangeVisual;
    public InteractionState InteractionState = new();
    public SceneEvent OnCollected = new();

    // Made by the bar, and told by it.
    public InventoryItem? InventoryItem { get; set; }
    public Action<InventoryObjectCollectable>? OnCollectableDropped;
    public Action<InventoryObjectCollectable>? OnCollectableUsed;

    /// <summary>It was in the bar before and only comes back.</summary>
    internal bool IsReturning { get; set; }

    public void SetInventoryObjectState(bool value) => TriggerButton?.Node.IsOn = value;

    /// <summary>Gone from the scene, with what goes or comes with it.</summary>
    internal void MarkCollected()
    {
        IsCollected = true;
        SetInventoryObjectState(false);
        if (IsChangeVisual)
            InteractionState.SetInteractionState();
    }
}
