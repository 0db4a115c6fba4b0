using Engine;

namespace Quor_Common;

/// <summary>What zoom shots and inner panels have in common: a view that opens over the room, may hold things to collect, and may hold a clue.</summary>
public abstract class CloseUpRecord
{
    [IdName] public string Name = "";
    [Id] public int UniqueID = -1;

    /// <summary>Opens it.</summary>
    public Button? TriggerButton;

    /// <summary>It opens only if this is so, whoever asks.</summary>
    public bool CanClick;

    /// <summary>Things that are still to be collected in it.</summary>
    public int NumberOfCollectableObjects;

    /// <summary>There is a clue in it that nobody has seen yet.</summary>
    public bool IsHaveClue;

    /// <summary>What the clue opens up.</summary>
    [IdOf(typeof(ZoomShots))] public List<int> TurnOnNewZooms = [];
    public InteractionState ClueViewedZS = new();

    /// <summary>What appears and disappears when there is nothing left to do in it.</summary>
    public InteractionState InteractionState = new();
    public DoNextOnComplete DoNextOnComplete;
    [IdOf(typeof(ZoomShots), typeof(InnerPanels))] public int NextID = -1;
    public float DelayTime;

    internal abstract Node? View { get; }

    public virtual void SetTriggerButtonState(bool value) => TriggerButton?.Interactable = value;
}
