using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A bag of found things, beside the tray. They are dragged out of it into the scene, and fly back if nobody wants them there.</summary>
public sealed class BaseHiddenObjectManager : LevelPart
{
    private const float ReturnSeconds = 0.25f;

    public HiddenObjectBagManager? HiddenObjectBagManager;
    public Node? mainCamera;

    /// <summary>The bag's slots.</summary>
    public Node[] BagSlotUI = [];

    /// <summary>Where things are while they are out of it.</summary>
    public Node? initialPosition;

    public List<HiddenObjects> HiddenObjects = [];
    public List<HiddenObjectItem> HiddenObjectItems = [];

    /// <summary>Copied for each thing.</summary>
    public HiddenObjectItem? HiddenObjectItemPrefab;

    /// <summary>Everything is in the bag from the beginning.</summary>
    public bool IsAllCollected;

    public bool IsDragging { get; private set; }

    /// <summary>Not while the bag moves.</summary>
    public bool CanDrag { get; private set; } = true;

    public HiddenObjectItem? CurrentHiddenItem { get; private set; }

    public void AddHiddenObjectToUI(int index)
    {
        if (HiddenObjects.ElementAtOrDefault(index) is { } thing)
            PutIntoSlot(thing);
    }

    public void AddAllHiddenObjectToUI() => HiddenObjects.ForEach(PutIntoSlot);

    public void RemoveHiddenObjectFromUI(int index) => HiddenObjects.ElementAtOrDefault(index)?.HiddenObjectItem?.HiddenObjectItemRemovedFromUI();

    public void RemoveAllHiddenObjectFromUI() => HiddenObjectItems.ForEach(item => item.HiddenObjectItemRemovedFromUI());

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

/// <summary>A thing for the bag.</summary>
public sealed class HiddenObjects
{
    [IdName] public string Name = "";

    /// <summary>Steps name the thing they need by it.</summary>
    [Id] public int UniqueID = -1;
    public int SlotIndex = -1;

    /// <summary>What is said when it is touched.</summary>
    [TextKey] public string LocalizationText = "";
    public Art? Sprite;

    public HiddenObjectItem? HiddenObjectItem;
    public Action<HiddenObjects>? OnClicked;
}
