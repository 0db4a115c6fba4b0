using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>The picture of a thing from the bag of <see cref="BaseHiddenObjectManager"/>. The player drags it out of the bag.</summary>
public sealed class HiddenObjectItem : Area, IPointerClick, IPointerDrag
{
    // Sides of squares, in canvas units: the picture in the bag, the picture while it is dragged, and the area that can be touched.
    private const int SlotSize = 100, DraggedSize = 150, TouchSize = 150;

    /// <summary>How far above the finger a dragged thing is drawn, in units. Otherwise the finger would cover it.</summary>
    internal static readonly Vector2 DragOffset = new(0, 100 / Screen.CanvasPerUnit);

    public HiddenObjects HiddenObject { get; set; } = new();
    public Picture? HiddenObjectImage;

    /// <summary>Index of the bag's slot to which the thing flies back; -1 if it wasn't in the bag yet.</summary>
    public int CurrentSlotIndex = -1;

    /// <summary>Whether an object in the scene has used the thing. It then never comes back into the bag.</summary>
    public bool IsDroppedOnDropArea { get; private set; }

    public Action<HiddenObjectItem>? OnHiddenObjectBeginDrag;
    public Action<HiddenObjectItem, Finger>? OnHiddenObjectDragged;
    public Action<HiddenObjectItem>? OnHiddenObjectEndDrag;
    public Action<HiddenObjectItem>? OnHiddenObjectDropped;

    /// <summary>The area that can be touched, in canvas units around the object's position. It is larger than the picture.</summary>
    public override Box Bounds => Box.Around(new Vector2(TouchSize), new Vector2(0.5f));

    public void SetHiddenObjectImage()
    {
        HiddenObjectImage ??= Node.Get<Picture>();
        HiddenObjectImage?.Art = HiddenObject.Sprite;
        HiddenObjectImage?.Touch = false; // This component takes the touches, because its area is larger.
        Node.Size = ScaleSprite(SlotSize);
    }

    public void ShowHiddenObjectItem() => Node.Show();

    public void HideHiddenObjectItem() => Node.Hide();

    /// <summary>Moves the item to another parent.</summary>
    /// <param name="keepWorldPlace">Whether it stays where it is on the screen.</param>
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

    /// <summary>Returns the size in units that the picture would have if it were fitted into a square. In spite of the name, changes nothing.</summary>
    /// <param name="side">Side of the square, in canvas units.</param>
    public Vector2 ScaleSprite(int side)
    {
        Vector2 size = HiddenObject.Sprite?.Size ?? Vector2.One;
        return size * side / Screen.CanvasPerUnit / Math.Max(size.X, size.Y);
    }

    internal void EnlargeForDrag() => Node.Size = ScaleSprite(DraggedSize);

    /// <summary>Uses up the thing and hides it. The object that accepts it must call this.</summary>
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
