using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// The bar with the player's things. Each keeps its place: a new one comes behind the others, which only close up when one is used up.
/// It may run down a side of the screen or along its foot. How things are dragged is in InventoryManager.Drag.cs, how they are tapped in InventoryManager.Hand.cs.
/// </summary>
public sealed partial class InventoryManager : LevelPart
{
    private const float MoveSeconds = 0.25f;
    private const float SlideSeconds = 0.5f;
    private const float SlideDistance = 200 / Screen.CanvasPerUnit;

    private readonly List<InventorySlot> _filledSlots = []; // In the order of their places: the newest has place 0.
    private readonly List<InventorySlot> _displayOrder = []; // All that were ever in the bar, the oldest first, as the player sees them.
    private List<Node>? _extraPlaces;
    private Vector2? _panelPosition;

    /// <summary>The places, the first for the newest. They are moved so that no thing moves with them. Hidden ones come out when they are needed.</summary>
    public List<Node> InventoryUI = [];

    // Copied for each kind of thing, and for each thing.
    public InventorySlot InventorySlotPrefab = null!;
    public InventoryItem InventoryItemPrefab = null!;

    public ScrollView? ScrollRect { get; set; }

    /// <summary>Where things lie that aren't in the bar; they are seen there on their way. It lies over everything in the scene.</summary>
    public Node initialPosition = null!;

    /// <summary>How long a thing flies into its slot.</summary>
    public float InventoryMoveAnimationSpeed { get; set; } = 0.5f;

    /// <summary>Slides out and in.</summary>
    public Node? InventoryPanel;

    public List<InventorySlot> InventorySlots { get; } = [];
    public List<InventoryItem> InventoryItems { get; } = [];

    private bool IsHorizontal => ScrollRect is { Horizontal: true };

    public int GetTotalInventoryUI() => InventoryUI.Count - 1;

    public InventorySlot InstantiateInventorySlot(InventoryObjects type)
    {
        Node node = InventorySlotPrefab.Node.Copy(initialPosition);
        node.Name = type.Name != "" ? type.Name : $"Slot {type.UniqueID}";
        node.Position = Vector2.Zero;
        InventorySlot slot = node.Get<InventorySlot>()!;
        slot.Tray = this;
        slot.InventoryObject = type;
        type.InventorySlot = slot;
        slot.SetInventoryImage();
        slot.HideInventorySlot();
        InventorySlots.Add(slot);
        return slot;
    }

    public InventoryItem InstantiateInventoryItem(InventoryObjectCollectable piece, InventorySlot slot)
    {
        Node node = InventoryItemPrefab.Node.Copy(initialPosition);
        node.Name = piece.Name != "" ? piece.Name : $"{slot.Node.Name} {piece.UniqueID}";
        node.Position = Vector2.Zero;
        InventoryItem item = node.Get<InventoryItem>()!;
        item.InventoryObjectCollectable = piece;
        item.InventorySlot = slot;
        item.SetInventoryImage();
        item.HideInventoryItem();
        InventoryItems.Add(item);
        return item;
    }

    /// <summary>Scrolls to a slot, or makes room for it behind the others.</summary>
    public void SetInventorySlotInUI(InventorySlot slot, bool CanMove)
    {
        if (slot.CurrentSlotIndex == -1)
        {
            if (InventoryObjectManager?.SelectedInventoryObjectCollectable is { IsReturning: false })
                _displayOrder.Remove(slot); // What lay here before was used up.
            _filledSlots.Insert(0, slot);
            Arrange(CanMove);
        }

        ScrollTo(slot);
    }

    public void MoveInventoryItemToSlot(InventoryItem item) => item.FlyToSlot(InventoryMoveAnimationSpeed).Then(() =>
    {
        if (item.InventoryObjectCollectable is { HasEndText: true, IsReturning: false } piece)
            BaseLevelManager.ShowAlphaText(piece.OnendLocalizationText);
        item.OnInventoryItemAddedToSlot();
        item.InventorySlot.Bounce();
        ShowTutorialOnce(item.InventorySlot);
    });

    public void AddInventoryItemToSlot(InventoryItem item) => item.OnInventoryItemAddedToSlot();

    /// <summary>Takes a piece out of the bar that was removed by the story.</summary>
    public void OnInventoryItemRemoved(InventorySlot slot, InventoryItem item, bool CanMove)
    {
        CancelDrag(slot);
        if (slot.Remove(item))
            item.OnInventoryItemDropped();
        RemoveIfEmpty(slot, CanMove);
        InventoryObjectManager?.OnInventoryItemRemovedFromSlot();
    }

    /// <summary>A slot that was filled from the player's record.</summary>
    public void LoadInventoryManagerSavedData(InventorySlot slot)
    {
        _filledSlots.Insert(0, slot);
        Arrange(false);
        slot.Refresh();
    }

    public void HideInventoryUI() => Slide(IsHorizontal ? new Vector2(0, -SlideDistance) : new Vector2(-SlideDistance, 0));

    public void ShowInventoryUI() => Slide(Vector2.Zero);

    public void HideHintGlow() => BaseLevelManager.HideHintObject();

    /// <summary>Scrolls no further than it must to show a slot.</summary>
    internal void ScrollTo(InventorySlot slot)
    {
        if (slot.CurrentSlotIndex == -1 || ScrollRect == null)
            return;
        ScrollRect.Content?.Get<Layout>()?.Arrange();
        ScrollRect.Reveal(InventoryUI[slot.CurrentSlotIndex]);
    }

    private InventoryObjectManager? InventoryObjectManager => BaseLevelManager.InventoryObjectManager;

    /// <summary>An empty slot leaves the bar.</summary>
    private void RemoveIfEmpty(InventorySlot slot, bool canMove)
    {
        if (slot.CurrentCount > 0 || !_filledSlots.Remove(slot))
            return;
        slot.CurrentSlotIndex = -1;
        slot.HideInventorySlot();
        slot.Node.StopTweens();
        slot.Node.SetParent(initialPosition, false);
        Arrange(canMove);
    }

    /// <summary>Gives every slot its place. Only the way there takes time: a slot knows its place at once.</summary>
    private void Arrange(bool canMove)
    {
        _extraPlaces ??= [.. InventoryUI.Where(place => !place.IsOn)];
        while (InventoryUI.Count < _filledSlots.Count && InventoryUI.Count > 0)
            InventoryUI.Add(AddPlace());
        for (int i = 0; i < InventoryUI.Count; i++)
        {
            if (_extraPlaces.Contains(InventoryUI[i]))
                InventoryUI[i].IsOn = i < _filledSlots.Count;
        }

        Vector2[] before = [.. _filledSlots.Select(slot => slot.Node.WorldPosition)];
        _displayOrder.AddRange(_filledSlots.Except(_displayOrder).Reverse());
        int next = 0;
        foreach (InventorySlot slot in _displayOrder.Where(_filledSlots.Contains))
            InventoryUI[_filledSlots.IndexOf(slot)].Index = next++;
        ScrollRect?.Content?.Get<Layout>()?.Arrange();
        for (int i = 0; i < _filledSlots.Count; i++)
            PutIntoPlace(_filledSlots[i], i, canMove ? before[i] : null);
    }

    /// <param name="from">Where it was seen until now, to go its way from there.</param>
    private void PutIntoPlace(InventorySlot slot, int index, Vector2? from)
    {
        bool isNew = slot.CurrentSlotIndex == -1;
        slot.CurrentSlotIndex = index;
        slot.Node.StopTweens();
        slot.Node.SetParent(InventoryUI[index], false);
        slot.Node.Scale = Vector2.One;
        slot.Node.Position = Vector2.Zero;
        if (isNew || from is not { } place || Vector2.Distance(place, slot.Node.WorldPosition) < 0.01f)
            return;
        slot.Node.WorldPosition = place;
        slot.Node.MoveTo(Vector2.Zero, MoveSeconds, Ease.InOutSine);
    }

    /// <summary>More kinds of things than the author thought of: the bar grows.</summary>
    private Node AddPlace()
    {
        Node last = InventoryUI[^1];
        Node before = InventoryUI.ElementAtOrDefault(InventoryUI.Count - 2) ?? last;
        var place = new Node($"{last.Name}+") { Size = last.Size, Position = last.Position * 2 - before.Position };
        last.Parent!.Add(place);
        _extraPlaces!.Add(place);
        return place;
    }

    private void Slide(Vector2 way)
    {
        if (InventoryPanel == null)
            return;
        _panelPosition ??= InventoryPanel.Position;
        BaseLevelManager.SetCanShowHint(false);
        InventoryPanel.StopTweens();
        InventoryPanel.MoveTo(_panelPosition.Value + way, SlideSeconds, Ease.InOutSine).Then(() => BaseLevelManager.SetCanShowHint(true));
    }
}
