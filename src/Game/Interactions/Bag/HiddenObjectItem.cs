using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>The picture of a thing from the bag.</summary>
public sealed class HiddenObjectItem : Area, IPointerClick, IPointerDrag
{
    // In canvas units: in its slot, in the hand, and what a finger can touch of it.
    private const int SlotSize = 100, DraggedSize = 150, TouchSize = 150;

    /// <summary>What is dragged floats above the finger, or nobody would see it.</summary>
    internal static readonly Vector2 DragOffset = new(0, 100 / Screen.CanvasPerUnit);

    public HiddenObjects HiddenObject { get; set; } = new();
    public Picture? HiddenObjectImage;

    /// <summary>Where it goes back to.</summary>
    public int CurrentSlotIndex = -1;

    /// <summary>Somebody has taken it.</summary>
    public bool IsDroppedOnDropArea { get; private set; }

    public Action<HiddenObjectItem>? OnHiddenObjectBeginDrag;
    public Action<HiddenObjectItem, Finger>? OnHiddenObjectDragged;
    public Action<HiddenObjectItem>? OnHiddenObjectEndDrag;
    public Action<HiddenObjectItem>? OnHiddenObjectDropped;

    /// <summary>Larger than the picture.</summary>
    public override Box Bounds => Box.Around(new Vector2(TouchSize), new Vector2(0.5f));

    public void SetHiddenObjectImage()
    {
        HiddenObjectImage ??= Node.Get<Picture>();
        HiddenObjectImage?.Art = HiddenObject.Sprite;
        HiddenObjectImage?.Touch = false; // This area is its hand.
        Node.Size = ScaleSprite(SlotSize);
    }

    public void ShowHiddenObjectItem() => Node.Show();

    public void HideHiddenObjectItem() => Node.Hide();

    public void SetHiddenObjectItemPosition(Node? parent, bool keepWorldPlace) => Node.SetParent(parent, keepWorldPlace);

    public void HiddenObjectItemAddedToUI()
    {
        ShowHiddenObjectItem();
        Node.Size = ScaleSprite(SlotSize);
        Node.Position = Vector2.Zero;
        Node.Scale = Vector2.One;
    }

    public void HiddenObjectItemRemovedFromUI() => HideHiddenObjectItem();

    public void SetHiddenObjectImageRaycast(bool canTouch) => Touch = canTouch;

    /// <summary>Fitted into a square; in units.</summary>
    public Vector2 ScaleSprite(int side)
    {
        Vector2 size = HiddenObject.Sprite?.Size ?? Vector2.One;
        return size * side / Screen.CanvasPerUnit / Math.Max(size.X, size.Y);
    }

    internal void EnlargeForDrag() => Node.Size = ScaleSprite(DraggedSize);

    /// <summary>Whoever accepts it calls this.</summary>
    public void OnHiddenObjectItemDropped()
    {
        IsDroppedOnDropArea = true;
        HideHiddenObjectItem();
        OnHiddenObjectDropped?.Invoke(this);
    }

    public void OnPointerClick(Finger finger)
    {
        if (!finger.IsDragging)
            HiddenObject.OnClicked?.Invoke(HiddenObject);
    }

    public void OnPointerDragBegin(Finger finger)
    {
        OnHiddenObjectBeginDrag?.Invoke(this);
        HiddenObject.OnClicked?.Invoke(HiddenObject);
    }

    public void OnPointerDrag(Finger finger) => OnHiddenObjectDragged?.Invoke(this, finger);

    public void OnPointerDragEnd(Finger finger)
    {
        if (!IsDroppedOnDropArea)
            OnHiddenObjectEndDrag?.Invoke(this);
    }
}
