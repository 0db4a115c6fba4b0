using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A place in the bar for one kind of thing. It is pressed for the thing's name, tapped for its panel, and dragged to use the thing.</summary>
public sealed class InventorySlot : Component, IPointerPress, IPointerRelease, IPointerDrag, IPointerHover
{
    private const float SlotSize = 75, DraggedSize = 100; // The longer side of its picture, in canvas units.

    private const float TwoPicturesScale = 0.72f;
    private static readonly Vector2 _twoPicturesOffset = new(0.22f, 0.14f);

    private InventoryItem? _usedItem;
    private Tween? _bounce;

    /// <summary>The kind of thing.</summary>
    public InventoryObjects? InventoryObject { get; set; }

    /// <summary>Shows the kind, or the first piece if that has a look of its own.</summary>
    public Picture? InventoryObjectImage;

    /// <summary>Shows one of the other pieces beside it, if that looks different.</summary>
    public Picture? OtherImage;
    public Label? InventoryCountText;

    /// <summary>Holds the count; shown from two pieces on.</summary>
    public Node? InventoryCountPanel;
    public Node? InnerPanelIcon;

    /// <summary>Shown while the pointer is over it.</summary>
    public Node? Glow;

    /// <summary>-1 while it isn't in the bar.</summary>
    public int CurrentSlotIndex { get; set; } = -1;

    /// <summary>Its thing was accepted by something in the scene, and is in use there.</summary>
    public bool IsDroppedOnDropArea { get; set; }

    public bool bIsPointerDown { get; set; }

    /// <summary>The pieces in it; the first is the one that is dragged.</summary>
    public List<InventoryItem> InventoryItemQueue { get; } = [];

    public int CurrentCount => InventoryItemQueue.Count;

    internal InventoryManager? Tray { get; set; }

    /// <summary>Its first piece is in the player's hand.</summary>
    internal bool IsLifted => Tray?.IsLifted(this) == true;

    /// <summary>Somebody has said why the dropped thing doesn't belong there.</summary>
    internal bool IsAnswered { get; set; }

    internal InventoryItem? First => InventoryItemQueue.FirstOrDefault();

    public void SetInventoryImage() => ScaleSprite(SlotSize);

    /// <summary>Something was done to what lies in it.</summary>
    public void ChangeLook(Art? look)
    {
        InventoryObject!.Sprite = look;
        InventoryObject.Collectables.ForEach(piece => piece.Sprite = look);
        SetInventoryImage();
        First?.InventoryImage?.Art = look;
    }

    public void ShowInventorySlot() => Node.Show();

    public void HideInventorySlot() => Node.Hide();

    public void ScaleSprite(float longest)
    {
        ShowPictures(longest, InventoryItemQueue);
        InventoryObjectImage?.Node.Show();
    }

    public void SetInventorySlotCountText()
    {
        InventoryCountPanel?.IsOn = CurrentCount >= 2;
        InventoryCountText?.Text = $"{CurrentCount}";
    }

    public void ShowInnerPanelIcon() => InnerPanelIcon?.IsOn = InventoryObject is { HasInnerPanel: true, ShowInnerPanelIcon: true };

    /// <summary>Pieces that look different are used in the order in which the level names them.</summary>
    public void AddInventoryItemToQueue(InventoryItem item)
    {
        int place = IsLifted ? -1 : InventoryItemQueue.FindIndex(other => other.InventoryObjectCollectable.UniqueID > item.InventoryObjectCollectable.UniqueID);
        InventoryItemQueue.Insert(place == -1 ? CurrentCount : place, item);
    }

    /// <summary>A piece has arrived.</summary>
    public void OnInventoryItemAddedToSlot(InventoryItem item)
    {
        AddInventoryItemToQueue(item);
        Refresh();
        InventoryObject?.OnInventoryItemAddedToSlot?.Invoke();
    }

    public void OnInventoryItemAddedBackToSlot() => ScaleSprite(SlotSize);

    /// <summary>Something in the scene takes the piece that is dragged.</summary>
    /// <param name="seen">The piece that is seen there from now on. If another was dragged, that one stays behind.</param>
    public void OnInventorySlotDropped(int seen = -1)
    {
        if (First is not { } item)
            return;
        if (InventoryItemQueue.Find(other => other.InventoryObjectCollectable.UniqueID == seen) is { } own && own != item)
        {
            Tray?.CancelDrag(this);
            item = own;
        }

        IsDroppedOnDropArea = true;
        _usedItem = item;
        TakeOut(item);
        Tray?.OnInventoryItemDropped(this, item);
    }

    /// <summary>What it was used for is over. It comes back if it can be used again.</summary>
    public void OnAnimationProcessCompleted()
    {
        IsDroppedOnDropArea = false;
        InventoryObjectCollectable? piece = _usedItem?.InventoryObjectCollectable;
        _usedItem = null;
        if (piece is { ObjectLifeTime: >= 1 })
            piece.OnCollectableUsed?.Invoke(piece);
    }

    public void OnPointerPress(Finger finger)
    {
        bIsPointerDown = true;
        InventoryObject?.OnInventoryItemHeld?.Invoke(InventoryObject);
    }

    public void OnPointerRelease(Finger finger)
    {
        bool isTap = bIsPointerDown;
        if (isTap)
            InventoryObject?.OnItemClicked?.Invoke(InventoryObject);
        EndPress();
        if (isTap)
            Tray?.OnTapped(this);
    }

    public void OnPointerDragBegin(Finger finger)
    {
        EndPress();
        Tray?.BeginDrag(this, finger);
    }

    public void OnPointerDrag(Finger finger) => Tray?.Drag(this, finger);

    public void OnPointerDragEnd(Finger finger) => Tray?.EndDrag(this, finger);

    public void OnPointerEnter(Finger finger) => Glow?.Show();

    public void OnPointerLeave(Finger finger) => Glow?.Hide();

    protected override void Disabled()
    {
        Glow?.Hide();
        if (bIsPointerDown)
            EndPress();
        Tray?.CancelDrag(this); // A hidden slot isn't told when the finger goes up.
    }

    /// <returns>Whether the piece was the player's to lose.</returns>
    internal bool Remove(InventoryItem item)
    {
        if (_usedItem == item)
            return true;
        if (!InventoryItemQueue.Contains(item))
            return false;
        TakeOut(item);
        return true;
    }

    /// <summary>Shows what is in it.</summary>
    internal void Refresh()
    {
        ShowInventorySlot();
        ScaleSprite(SlotSize);
        SetInventorySlotCountText();
        ShowInnerPanelIcon();
    }

    /// <summary>Gives a little as a thing comes to rest in it.</summary>
    internal void Bounce()
    {
        _bounce?.Finish();
        _bounce = Node.PunchScale(0.25f);
    }

    /// <summary>Its first piece is in the player's hand: the picture shows whether others are left.</summary>
    internal void ShowRemaining()
    {
        if (CurrentCount > 1)
            ShowPictures(DraggedSize, InventoryItemQueue.Skip(1));
        else
            InventoryObjectImage?.Node.Hide();
    }

    private void ShowPictures(float longest, IEnumerable<InventoryItem> pieces)
    {
        Art?[] looks = [.. pieces.Select(static piece => piece.InventoryObjectCollectable.Sprite).Distinct().Take(2)];
        bool areTwo = OtherImage != null && looks.Length > 1;
        InventoryObjectImage?.Art = looks.FirstOrDefault() ?? InventoryObject?.Sprite;
        InventoryObjectImage?.Fit(areTwo ? longest * TwoPicturesScale : longest);
        InventoryObjectImage?.Node.Position = areTwo ? -_twoPicturesOffset : Vector2.Zero;
        OtherImage?.Node.IsOn = areTwo;
        if (!areTwo)
            return;
        OtherImage!.Art = looks[1];
        OtherImage.Fit(longest * TwoPicturesScale);
        OtherImage.Node.Position = _twoPicturesOffset;
    }

    private void TakeOut(InventoryItem item)
    {
        InventoryItemQueue.Remove(item);
        SetInventorySlotCountText();
        ScaleSprite(SlotSize);
    }

    private void EndPress()
    {
        bIsPointerDown = false;
        InventoryObject?.OnInventoryItemReleased?.Invoke();
    }
}
