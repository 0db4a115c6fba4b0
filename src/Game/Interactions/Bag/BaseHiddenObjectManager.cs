using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// A bag with things for one part of a level's story. It is a second inventory, which takes the place of the usual one while it is open. Its things are dragged
/// onto objects in the scene; where they can't be used, they fly back.
/// </summary>
public sealed class BaseHiddenObjectManager : LevelPart
{
    private const float ReturnSeconds = 0.25f;

    public HiddenObjectBagManager? HiddenObjectBagManager;
    public Node? mainCamera;

    /// <summary>
    /// The slots of the bag, which is a second inventory, in the order in which <see cref="Quor_Common.HiddenObjects.SlotIndex"/> counts them from 0.
    /// </summary>
    public Node[] BagSlotUI = [];

    /// <summary>
    /// Parent of the things that don't lie in the bag (the second inventory): those that the player doesn't have, and the one that is being dragged.
    /// </summary>
    public Node? initialPosition;

    /// <summary>The things that the player can have in the bag, the second inventory.</summary>
    public List<HiddenObjects> HiddenObjects = [];

    /// <summary>The pictures of the things, in the order of <see cref="HiddenObjects"/>. They are made when the level starts.</summary>
    public List<HiddenObjectItem> HiddenObjectItems = [];

    /// <summary>Template for the picture of a thing; one copy is made for each.</summary>
    public HiddenObjectItem? HiddenObjectItemPrefab;

    /// <summary>Whether all things are in the bag (the second inventory) when the level starts. Otherwise, the level's script adds them.</summary>
    public bool IsAllCollected;

    public bool IsDragging { get; private set; }

    /// <summary>Whether things can be dragged out of the bag. False while the bag slides in or out.</summary>
    public bool CanDrag { get; private set; } = true;

    /// <summary>The thing that is being dragged or flies back; null if there is none.</summary>
    public HiddenObjectItem? CurrentHiddenItem { get; private set; }

    /// <summary>Puts a thing into the bag (the second inventory), unless the player has used it already.</summary>
    /// <param name="index">The thing's index in <see cref="HiddenObjects"/>.</param>
    public void AddHiddenObjectToUI(int index)
    {
        if (HiddenObjects.ElementAtOrDefault(index) is { } thing)
            PutIntoSlot(thing);
    }

    public void AddAllHiddenObjectToUI() => HiddenObjects.ForEach(PutIntoSlot);

    /// <summary>Takes a thing away from the player, out of the bag (the second inventory). <see cref="AddHiddenObjectToUI"/> can bring it back.</summary>
    /// <param name="index">The thing's index in <see cref="HiddenObjects"/>.</param>
    public void RemoveHiddenObjectFromUI(int index) => TakeAway(HiddenObjects.ElementAtOrDefault(index)?.HiddenObjectItem);

    public void RemoveAllHiddenObjectFromUI() => HiddenObjectItems.ForEach(TakeAway);

    /// <summary>Shows the remark about a thing. Called when it is tapped or dragged.</summary>
    public void OnClickHiddenObject(HiddenObjects thing) => BaseLevelManager.ShowAlphaText(thing.LocalizationText);

    protected override void Created()
    {
        HiddenObjects.ForEach(CreateItem);
        if (HiddenObjectBagManager == null)
            return;
        HiddenObjectBagManager.OnBagProcessStarted += OnBagProcessStarted;
        HiddenObjectBagManager.OnBagProcessCompleted += OnBagProcessCompleted;
    }

    protected override void Destroyed()
    {
        if (HiddenObjectBagManager.Alive() is not { } bag)
            return;
        bag.OnBagProcessStarted -= OnBagProcessStarted;
        bag.OnBagProcessCompleted -= OnBagProcessCompleted;
    }

    private void CreateItem(HiddenObjects thing)
    {
        if (HiddenObjectItemPrefab == null)
            return;
        Node node = HiddenObjectItemPrefab.Node.Copy(initialPosition);
        node.Name = thing.Name;
        HiddenObjectItem item = node.Get<HiddenObjectItem>()!;
        item.HiddenObject = thing;
        item.CurrentSlotIndex = -1;
        item.SetHiddenObjectImage();
        item.OnHiddenObjectBeginDrag += HiddenObjectItemOnBeginDrag;
        item.OnHiddenObjectDragged += HiddenObjectItemOnDragged;
        item.OnHiddenObjectEndDrag += HiddenObjectItemOnEndDrag;
        item.OnHiddenObjectDropped += HiddenObjectItemDropped;
        thing.HiddenObjectItem = item;
        thing.OnClicked += OnClickHiddenObject;
        item.HideHiddenObjectItem();
        HiddenObjectItems.Add(item);
        if (IsAllCollected)
            PutIntoSlot(thing);
    }

    private void PutIntoSlot(HiddenObjects thing)
    {
        if (thing.HiddenObjectItem is not { IsDroppedOnDropArea: false } item || BagSlotUI.ElementAtOrDefault(thing.SlotIndex) is not { } slot)
            return;
        item.CurrentSlotIndex = thing.SlotIndex;
        item.SetHiddenObjectItemPosition(slot, false);
        item.HiddenObjectItemAddedToUI();
    }

    private void TakeAway(HiddenObjectItem? item)
    {
        if (item == null)
            return;
        item.HiddenObjectItemRemovedFromUI();
        if (item != CurrentHiddenItem)
            return;
        item.Node.StopTweens(); // It may just be flying back.
        SetDragged(null);
    }

    private void HiddenObjectItemOnBeginDrag(HiddenObjectItem item)
    {
        if (!CanDrag || IsDragging)
            return;
        SetDragged(item);
        item.SetHiddenObjectItemPosition(initialPosition, true);
    }

    private void HiddenObjectItemOnDragged(HiddenObjectItem item, Finger finger)
    {
        if (!CanDrag || item != CurrentHiddenItem)
            return;
        item.EnlargeForDrag();
        item.Node.WorldPosition = finger.Position + HiddenObjectItem.DragOffset;
    }

    private void HiddenObjectItemOnEndDrag(HiddenObjectItem item)
    {
        if (item != CurrentHiddenItem)
            return;
        Vector2 home = BagSlotUI.ElementAtOrDefault(item.CurrentSlotIndex)?.WorldPosition ?? item.Node.WorldPosition;
        item.Node.MoveToWorld(home, ReturnSeconds, Ease.InQuad).Then(() =>
        {
            PutIntoSlot(item.HiddenObject);
            SetDragged(null);
        });
    }

    private void HiddenObjectItemDropped(HiddenObjectItem item)
    {
        if (item == CurrentHiddenItem)
            SetDragged(null);
    }

    private void SetDragged(HiddenObjectItem? item)
    {
        CurrentHiddenItem = item;
        IsDragging = item != null;
        HiddenObjectBagManager?.IsDragging = IsDragging;
    }

    private void OnBagProcessStarted() => SetCanDrag(false);

    private void OnBagProcessCompleted() => SetCanDrag(true);

    private void SetCanDrag(bool canDrag)
    {
        CanDrag = canDrag;
        HiddenObjectItems.ForEach(item => item.SetHiddenObjectImageRaycast(canDrag));
    }
}

/// <summary>A thing that the player can have in the bag: the second inventory, which a <see cref="BaseHiddenObjectManager"/> shows.</summary>
public sealed class HiddenObjects
{
    [IdName]
    public string Name = "";

    /// <summary>
    /// Id of a thing in the bag. The step (animation) for which it is needed has the same id as its <see cref="AnimationType.InventoryUniqueID"/>.
    /// </summary>
    [Id]
    public int UniqueID = -1;

    /// <summary>Index of the thing's slot in <see cref="BaseHiddenObjectManager.BagSlotUI"/>. The scene must set it.</summary>
    public int SlotIndex = -1;

    /// <summary>Text key of the remark that is shown when the player taps or drags this thing from the bag.</summary>
    [TextKey]
    public string LocalizationText = "";
    public Art? Sprite;

    /// <summary>The thing's picture, which is made when the level starts.</summary>
    public HiddenObjectItem? HiddenObjectItem;
    public Action<HiddenObjects>? OnClicked;
}
