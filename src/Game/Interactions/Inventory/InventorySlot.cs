using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// A slot in the inventory, with all things of one kind. While it is pressed, the kind's name is shown. If the kind has a panel, a tap opens that. Otherwise, a
/// tap picks up a thing that the next tap drops, and a drag moves a thing to the object that needs it.
/// </summary>
public sealed class InventorySlot : Component, IPointerPress, IPointerRelease, IPointerDrag, IPointerHover
{
    // The longer side of its picture in canvas units: usually, and while a thing is dragged out of it.
    internal const float SlotSize = 75;
    private const float DraggedSize = 100;

    // If two pictures are shown: how much smaller they are, and how far each lies from the middle.
    private const float TwoPicturesScale = 0.72f;
    private static readonly Vector2 _twoPicturesOffset = new(0.22f, 0.14f);

    private InventoryItem? _usedItem; // The thing that an object has accepted, until the step for it has ended.

    /// <summary>The kind of thing that the slot is for. Null only in the template from which slots are copied.</summary>
    public InventoryObjects? InventoryObject { get; set; }

    /// <summary>Shows the first thing in the slot, or the next one while that is dragged; the kind's own picture if the slot is empty.</summary>
    public Picture? InventoryObjectImage;

    /// <summary>Shows a second thing beside the first, if one in the slot looks different.</summary>
    public Picture? OtherImage;
    public Label? InventoryCountText;

    /// <summary>Background of the count. Both are shown if there are at least two things in the slot.</summary>
    public Node? InventoryCountPanel;

    /// <summary>Sign on the slot that tells the player that a tap opens a panel.</summary>
    public Node? InnerPanelIcon;

    /// <summary>Shown while the pointer is over the slot.</summary>
    public Node? Glow;

    /// <summary>Index of the slot's place in <see cref="InventoryManager.InventoryUI"/>; -1 while it isn't in the inventory.</summary>
    public int CurrentSlotIndex { get; set; } = -1;

    /// <summary>
    /// Whether an object in the scene has accepted a thing from this slot, and the step for that still goes on. Meanwhile, no object accepts another thing from
    /// the slot.
    /// </summary>
    public bool IsDroppedOnDropArea { get; set; }

    /// <summary>Whether the slot is pressed and no drag has begun.</summary>
    public bool bIsPointerDown { get; set; }

    /// <summary>The things in the slot. The first one is used next. It stays in the list while it is dragged.</summary>
    public List<InventoryItem> InventoryItemQueue { get; } = [];

    public int CurrentCount => InventoryItemQueue.Count;

    internal InventoryManager? Tray { get; set; }

    /// <summary>Whether the first thing is being dragged outside the inventory, or dropped.</summary>
    internal bool IsLifted => Tray?.Hand.IsLifted(this) == true;

    /// <summary>Whether a thing from the slot was dropped where it can't be used, and the object there has shown its own remark about that.</summary>
    internal bool IsAnswered { get; set; }

    /// <summary>The thing that is used next; null if the slot is empty.</summary>
    internal InventoryItem? First => InventoryItemQueue.FirstOrDefault();

    /// <summary>Returns the objects in a view that need the slot's thing, now or later. They can be hidden. None if the view is null.</summary>
    internal IEnumerable<AnimatedObject> FindUsers(Node? view) => view?.FindAll<AnimatedObject>().Where(user => user.AcceptsNowOrLater(this)) ?? [];

    public void SetInventoryImage() => ScaleSprite(SlotSize);

    /// <summary>
    /// Gives all things of this kind another picture, because something was done to them; null leaves the slot without a picture. This isn't saved: the level's
    /// script has to call it again when the player returns.
    /// </summary>
    public void ChangeLook(Art? look)
    {
        InventoryObject!.Sprite = look;
        InventoryObject.Collectables.ForEach(piece => piece.Sprite = look);
        SetInventoryImage();
        First?.InventoryImage?.Art = look;
    }

    public void ShowInventorySlot() => Node.Show();

    public void HideInventorySlot() => Node.Hide();

    /// <summary>Shows what is in the slot.</summary>
    /// <param name="longest">The picture's longer side, in canvas units.</param>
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

    /// <summary>Adds a thing to the slot's list: ordered by id, or at the end while the first one is dragged or held. Doesn't change what is shown.</summary>
    public void AddInventoryItemToQueue(InventoryItem item)
    {
        int place = Tray?.Hand.HasThingOf(this) == true ? -1
            : InventoryItemQueue.FindIndex(other => other.InventoryObjectCollectable.UniqueID > item.InventoryObjectCollectable.UniqueID);
        InventoryItemQueue.Insert(place == -1 ? CurrentCount : place, item);
    }

    /// <summary>Adds a thing that has arrived at the slot, and shows it.</summary>
    public void OnInventoryItemAddedToSlot(InventoryItem item)
    {
        AddInventoryItemToQueue(item);
        Refresh();
        InventoryObject?.OnInventoryItemAddedToSlot?.Invoke();
    }

    /// <summary>Shows a thing again that was dragged out of the slot and has come back.</summary>
    public void OnInventoryItemAddedBackToSlot() => ScaleSprite(SlotSize);

    /// <summary>Uses up the first thing in the slot, which an object in the scene has accepted.</summary>
    /// <param name="seen">
    /// Id of the thing that the object's animation shows. If it is in the slot, it is used up in place of the first one. -1: always the first one.
    /// </param>
    public void OnInventorySlotDropped(int seen = -1)
    {
        if (First is not { } item)
            return;
        if (InventoryItemQueue.Find(other => other.InventoryObjectCollectable.UniqueID == seen) is { } own && own != item)
        {
            Tray?.Hand.Cancel(this);
            item = own;
        }

        IsDroppedOnDropArea = true;
        _usedItem = item;
        TakeOut(item);
        Tray?.OnInventoryItemDropped(this, item);
    }

    /// <summary>Called when the step for which a thing was used has ended. If the thing can be used again, it comes back into the inventory.</summary>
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
        if (First == null)
            Tray?.FinishArrival(this);
        bIsPointerDown = true;
        InventoryObject?.OnInventoryItemHeld?.Invoke(InventoryObject);
    }

    public void OnPointerRelease(Finger finger)
    {
        bool isTap = bIsPointerDown && App.Pointer.WasReleased; // False if the touch has ended because a page or another window has opened.
        if (isTap)
            InventoryObject?.OnItemClicked?.Invoke(InventoryObject);
        EndPress();
        if (isTap)
            Tray?.Hand.OnTapped(this);
    }

    public void OnPointerDragBegin(Finger finger)
    {
        EndPress();
        Tray?.Hand.BeginDrag(this, finger);
    }

    public void OnPointerDrag(Finger finger) => Tray?.Hand.Drag(this, finger);

    public void OnPointerDragEnd(Finger finger) => Tray?.Hand.EndDrag(this, finger);

    public void OnPointerEnter(Finger finger) => Glow?.Show();

    public void OnPointerLeave(Finger finger) => Glow?.Hide();

    protected override void Disabled()
    {
        Glow?.Hide();
        if (bIsPointerDown)
            EndPress();
        Tray?.Hand.Cancel(this); // A hidden slot isn't told when the finger is lifted.
    }

    /// <summary>Makes a thing the first one in the slot, which is used next.</summary>
    /// <returns>False if it isn't in the slot.</returns>
    internal bool TryMoveToFront(InventoryItem item)
    {
        if (!InventoryItemQueue.Remove(item))
            return false;
        InventoryItemQueue.Insert(0, item);
        return true;
    }

    /// <summary>Takes a thing out of the slot.</summary>
    /// <returns>False if it wasn't there. A thing that an object is just using counts as if it were there.</returns>
    internal bool Remove(InventoryItem item)
    {
        if (_usedItem == item)
            return true;
        if (!InventoryItemQueue.Contains(item))
            return false;
        TakeOut(item);
        return true;
    }

    /// <summary>Shows the slot: its things, their number, and the sign that a tap opens a panel.</summary>
    internal void Refresh()
    {
        ShowInventorySlot();
        if (First is { Node.IsOn: true })
            ShowRemaining(); // The first thing is being dragged or held.
        else
            ScaleSprite(SlotSize);
        SetInventorySlotCountText();
        ShowInnerPanelIcon();
    }

    /// <summary>Shows the slot before its first thing has arrived, so that the player can press it already. Does nothing if there is a thing in it.</summary>
    internal void ShowEmpty()
    {
        if (First != null)
            return;
        ShowInventorySlot();
        InventoryObjectImage?.Node.Hide();
        OtherImage?.Node.Hide();
        InnerPanelIcon?.Hide();
    }

    /// <summary>Plays a short animation: the slot swells as a thing arrives in it.</summary>
    internal void Bounce() => Node.PunchScale(0.25f);

    /// <summary>Shows the slot without its first thing, which is being dragged or held.</summary>
    internal void ShowRemaining()
    {
        InventoryObjectImage?.Node.IsOn = CurrentCount > 1;
        if (CurrentCount > 1)
            ShowPictures(DraggedSize, InventoryItemQueue.Skip(1));
    }

    /// <summary>Shows one picture, or two side by side if the things don't all look the same.</summary>
    /// <param name="longest">Longer side of a single picture, in canvas units.</param>
    /// <param name="pieces">The things to show. If there are none, the kind's own picture is shown.</param>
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
