using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>The picture of one thing. It is seen on its way: into the bar, under the finger, and back.</summary>
public sealed class InventoryItem : Component
{
    private const float NewSize = 150, SlotSize = 75, DraggedSize = 100; // The longer side, in canvas units.
    private const float LiftSeconds = 0.1f;
    private const float ShakeSeconds = 0.25f, ShakeWidth = 0.15f;

    private float _size = NewSize;
    private Tween? _scaling;

    public InventorySlot InventorySlot = null!;
    public InventoryObjectCollectable InventoryObjectCollectable = null!;

    /// <summary>The first one on the object or within it if none is given.</summary>
    public Picture? InventoryImage;

    internal bool IsInSlot => InventorySlot.InventoryItemQueue.Contains(this);

    public void SetInventoryImage()
    {
        InventoryImage ??= Node.Find<Picture>();
        InventoryImage?.Art = InventoryObjectCollectable.Sprite;
        InventoryImage?.Touch = false; // What lies under it gets the drop.
        ScaleSprite(NewSize);
    }

    public void ShowInventoryItem() => Node.Show();

    public void HideInventoryItem() => Node.Hide();

    /// <summary>Lies over the scene and follows the finger, or not any more.</summary>
    public void IsDraggingNow(bool value)
    {
        if (value)
        {
            ShowInventoryItem();
            ScaleSprite(SlotSize);
            ScaleTo(DraggedSize, LiftSeconds);
        }
        else
        {
            AddInventoryItemBackToSlot();
        }
    }

    public void AddInventoryItemBackToSlot()
    {
        HideInventoryItem(); // The slot's picture stands for it.
        InventorySlot.OnInventoryItemAddedBackToSlot();
    }

    public void OnInventoryItemAddedToSlot()
    {
        HideInventoryItem();
        InventorySlot.OnInventoryItemAddedToSlot(this);
    }

    /// <summary>One use is gone.</summary>
    public void OnInventoryItemDropped() => InventoryObjectCollectable.OnCollectableDropped?.Invoke(InventoryObjectCollectable);

    public void ScaleSprite(float longest)
    {
        _size = longest;
        InventoryImage?.Fit(longest);
    }

    /// <summary>Flies into its slot, wherever that moves meanwhile.</summary>
    internal Tween FlyToSlot(float seconds)
    {
        ShowInventoryItem();
        ScaleTo(SlotSize, seconds);
        Vector2 from = Node.WorldPosition;
        return Node.Change(0, 1, seconds, part => Node.WorldPosition = Vector2.Lerp(from, InventorySlot.Node.WorldPosition, part), Ease.InOutSine);
    }

    /// <summary>Shakes its head before it flies: it doesn't belong here.</summary>
    internal Tween ShakeAndFlyToSlot(float seconds)
    {
        Vector2 from = Node.WorldPosition;
        return Node.Change(0, 1, ShakeSeconds + seconds, part =>
        {
            float time = part * (ShakeSeconds + seconds);
            var shake = new Vector2(ShakeWidth * MathF.Sin(time / ShakeSeconds * 2 * MathF.Tau), 0);
            Node.WorldPosition = time < ShakeSeconds
                ? from + shake
                : Vector2.Lerp(from, InventorySlot.Node.WorldPosition, Ease.InOutSine.At((time - ShakeSeconds) / seconds));
        });
    }

    private void ScaleTo(float longest, float seconds)
    {
        _scaling?.Stop();
        _scaling = Node.Change(_size, longest, seconds, ScaleSprite);
    }
}
