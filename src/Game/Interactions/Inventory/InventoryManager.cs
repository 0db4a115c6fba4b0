using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// The inventory: a row of slots with the things that the player has, one slot for each kind of thing. A new kind is added at the end of the row; when one is
/// used up, those behind it move up. The inventory runs along the bottom of the screen or along its left side. Its things are used by dragging or tapping them:
/// see <see cref="InventoryHand"/>.
/// </summary>
public sealed class InventoryManager : LevelPart
{
    private const float MoveSeconds = 0.25f;
    private const float SlideSeconds = 0.5f;
    private const float SlideDistance = 200 / Screen.CanvasPerUnit;
    private const float TutorialSeconds = 3;
    private const string TutorialText = "Tray_First";

    private readonly List<InventorySlot> _filledSlots = []; // The slots in the inventory, the newest first. Each lies in the place with the same index.
    private readonly List<InventorySlot> _displayOrder = []; // All slots that were ever in the inventory, as the player sees them: the oldest first.
    private List<Node>? _extraPlaces; // Places that are only shown when they are needed; null before the first thing.
    private Vector2? _panelPosition; // Where the inventory lies when it is shown; null before it slides for the first time.

    /// <summary>
    /// The places in the inventory, each of which can hold a slot. The first one holds the kind of thing that was added last, and is usually displayed as the
    /// last of the filled ones. Places that the scene hides are shown when they are needed.
    /// </summary>
    public List<Node> InventoryUI = [];

    // Templates: the slot is copied for each kind of thing, the item for each single thing.
    public InventorySlot InventorySlotPrefab = null!;
    public InventoryItem InventoryItemPrefab = null!;

    public ScrollView? ScrollRect { get; set; }

    /// <summary>
    /// Parent of slots that aren't in the inventory, and of all items. It is drawn over the scene, because things are seen there while they fly or are dragged.
    /// </summary>
    public Node initialPosition = null!;

    /// <summary>How many seconds a new thing flies to its slot.</summary>
    public float InventoryMoveAnimationSpeed { get; set; } = 0.5f;

    /// <summary>The whole inventory, as it slides out of the screen and back.</summary>
    public Node? InventoryPanel;

    /// <summary>The slots of all kinds of things in the level, also of those that the player doesn't have.</summary>
    public List<InventorySlot> InventorySlots { get; } = [];

    /// <summary>The pictures of all things in the level, also of those that the player doesn't have.</summary>
    public List<InventoryItem> InventoryItems { get; } = [];

    /// <summary>The player's hand, which takes things out of the inventory.</summary>
    public InventoryHand Hand => field ??= Node.Get<InventoryHand>()!;

    /// <summary>Whether the present drag scrolls the inventory, because no thing has been lifted.</summary>
    public bool IsScrolling => Hand.IsScrolling;

    /// <summary>Whether a drag is going on. It lasts until the thing is back in its slot, or used by an object.</summary>
    public bool IsDragging => Hand.IsBusy;

    /// <summary>The thing that is dragged, even if it hasn't been lifted yet, or held after a tap; null if there is none.</summary>
    public InventoryItem? CurrentInventoryItem => Hand.Thing;

    internal bool IsHorizontal => ScrollRect is { Horizontal: true };

    /// <summary>
    /// Returns the index of the last place in <see cref="InventoryUI"/>, filled or not. In spite of the name, this isn't the number of places.
    /// </summary>
    public int GetTotalInventoryUI() => InventoryUI.Count - 1;

    /// <summary>Creates the slot for a kind of thing. It is hidden until the player has one.</summary>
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

    /// <summary>
    /// Creates the picture of a single thing in the inventory. Called once for each thing of the level when the level starts, not when the thing is collected;
    /// the picture stays hidden until then.
    /// </summary>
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

    /// <summary>
    /// Scrolls the inventory so that a slot is seen. If the slot isn't in the inventory, it is added: at the end of the row, or at its old place for a thing
    /// that comes back after its use.
    /// </summary>
    /// <param name="CanMove">Whether other slots move to their new places with an animation.</param>
    public void SetInventorySlotInUI(InventorySlot slot, bool CanMove)
    {
        if (slot.CurrentSlotIndex == -1)
        {
            if (InventoryObjectManager?.SelectedInventoryObjectCollectable is { IsReturning: false })
                _displayOrder.Remove(slot); // Things of this kind were used up before. The new one goes to the end of the row, not to their old place.
            _filledSlots.Insert(0, slot);
            Arrange(CanMove);
        }

        ScrollTo(slot);
    }

    /// <summary>
    /// Lets a thing fly into its slot, and adds it there, but doesn't save that. If it is new and has a remark, that is shown when it arrives.
    /// Once in the whole game, the player is then shown how things are dragged.
    /// </summary>
    public Tween MoveInventoryItemToSlot(InventoryItem item) => item.FlyToSlot(InventoryMoveAnimationSpeed).Then(() =>
    {
        if (item.InventoryObjectCollectable is { HasEndText: true, IsReturning: false } piece)
            BaseLevelManager.ShowAlphaText(piece.OnendLocalizationText);
        item.OnInventoryItemAddedToSlot();
        item.InventorySlot.Bounce();
        ShowTutorialOnce(item.InventorySlot);
    });

    /// <summary>
    /// Shows a thing in its kind's slot at once, without animation or remark. To give the player a thing, and save that, call
    /// <see cref="Quor_Common.InventoryObjectManager.AddInventoryObjectToSlot(int, int)"/>.
    /// </summary>
    public void AddInventoryItemToSlot(InventoryItem item) => item.OnInventoryItemAddedToSlot();

    /// <summary>Uses up a thing that an object in the scene has accepted: ends its drag, saves the use, and removes the slot if it is empty now.</summary>
    public void OnInventoryItemDropped(InventorySlot slot, InventoryItem item)
    {
        if (Hand.Thing == item)
            Hand.Clear();
        item.HideInventoryItem();
        item.OnInventoryItemDropped();
        RemoveIfEmpty(slot, true);
    }

    /// <summary>
    /// Takes a thing out of the inventory that the player hasn't used: the level's script removes it. This counts as one use, so a thing with more uses left is
    /// back at the next visit, unless the script removes it again.
    /// </summary>
    /// <param name="CanMove">Whether the slots behind an emptied one move up with an animation.</param>
    public void OnInventoryItemRemoved(InventorySlot slot, InventoryItem item, bool CanMove)
    {
        Hand.Cancel(slot);
        if (slot.Remove(item))
            item.OnInventoryItemDropped();
        RemoveIfEmpty(slot, CanMove);
        InventoryObjectManager?.OnInventoryItemRemovedFromSlot();
    }

    /// <summary>Adds a slot to the inventory whose things were restored from saved progress.</summary>
    public void LoadInventoryManagerSavedData(InventorySlot slot)
    {
        _filledSlots.Insert(0, slot);
        Arrange(false);
        slot.Refresh();
    }

    public void HideInventoryUI() => Slide(IsHorizontal ? new Vector2(0, -SlideDistance) : new Vector2(-SlideDistance, 0));

    public void ShowInventoryUI() => Slide(Vector2.Zero);

    public void HideHintGlow() => BaseLevelManager.HideHintObject();

    internal void FinishArrival(InventorySlot slot) => InventoryObjectManager?.FinishArrival(slot);

    /// <summary>Scrolls the inventory as little as possible so that a slot is seen. Does nothing if the slot isn't in the inventory.</summary>
    internal void ScrollTo(InventorySlot slot)
    {
        if (slot.CurrentSlotIndex == -1 || ScrollRect == null)
            return;
        ScrollRect.Content?.Get<Layout>()?.Arrange();
        ScrollRect.Reveal(InventoryUI[slot.CurrentSlotIndex]);
    }

    private InventoryObjectManager? InventoryObjectManager => BaseLevelManager.InventoryObjectManager;

    /// <summary>Hides a slot if nothing is left in it, and takes it out of the inventory, unless another thing of its kind is on its way there.</summary>
    /// <param name="canMove">Whether the slots behind it move up with an animation.</param>
    private void RemoveIfEmpty(InventorySlot slot, bool canMove)
    {
        if (slot.CurrentCount > 0 || !_filledSlots.Contains(slot))
            return;
        slot.HideInventorySlot();
        if (InventoryObjectManager?.SelectedInventoryObject == slot.InventoryObject)
            return;
        _filledSlots.Remove(slot);
        slot.CurrentSlotIndex = -1;
        slot.Node.StopTweens();
        slot.Node.SetParent(initialPosition, false);
        Arrange(canMove);
    }

    /// <summary>Assigns a place in the inventory to each slot, and shows as many places as are needed.</summary>
    /// <param name="canMove">Whether slots move to new places with an animation. Their indexes change at once in any case.</param>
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

    /// <param name="from">
    /// Where the slot was until now, in the world. It moves from there to its place; null: it is there at once, as a new slot always is.
    /// </param>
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

    /// <summary>Creates a further place, because the player has more kinds of things than the scene has places.</summary>
    private Node AddPlace()
    {
        Node last = InventoryUI[^1];
        Node before = InventoryUI.ElementAtOrDefault(InventoryUI.Count - 2) ?? last;
        var place = new Node($"{last.Name}+") { Size = last.Size, Position = last.Position * 2 - before.Position };
        last.Parent!.Add(place);
        _extraPlaces!.Add(place);
        return place;
    }

    /// <summary>
    /// Shows how things are dragged, with a remark and a moving hand. Happens once in the whole game, which is saved: at the first thing that is dragged when
    /// it is used, not opened by a tap.
    /// </summary>
    /// <param name="slot">The thing's slot, from which the hand moves.</param>
    private void ShowTutorialOnce(InventorySlot slot)
    {
        DataManager hub = DataManager.Instance;
        if (hub.gameData.WasTrayShown || slot.InventoryObject is not { HasInnerPanel: false })
            return;
        hub.gameData.WasTrayShown = true;
        hub.SaveGameData();
        BaseLevelManager.ShowAlphaTextHeld(TutorialText);
        Later(TutorialSeconds, () =>
        {
            if (BaseLevelManager.AlphaTextManager?.AlphaText?.LocalizationKey == TutorialText)
                BaseLevelManager.HideAlphaText(); // The remark stays for a few more seconds before it fades out.
        });
        BaseLevelManager.BaseHintManager?.ShowDragging(slot.Node.WorldPosition, new Vector2(0, 1));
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
