using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// The picture of one collected thing while it moves: into the inventory, under the finger, and back. While the thing lies in the inventory, the picture of
/// its <see cref="InventorySlot"/> is shown instead.
/// </summary>
public sealed class InventoryItem : Component
{
    // The longer side in canvas units: just collected, at the inventory, and while it is dragged.
    private const float NewSize = 150, SlotSize = InventorySlot.SlotSize, DraggedSize = 100;
    private const float LiftSeconds = 0.1f;
    private const float ShakeSeconds = 0.25f, ShakeWidth = 0.15f;

    private float _size = NewSize;
    private Tween? _scaling;

    /// <summary>The slot for things of this kind, even if the thing doesn't lie in it yet.</summary>
    public InventorySlot InventorySlot = null!;

    /// <summary>The thing that this picture shows.</summary>
    public InventoryObjectCollectable InventoryObjectCollectable = null!;

    /// <summary>Shows the thing. If the scene doesn't set it, it is the first picture on this object or within it.</summary>
    public Picture? InventoryImage;

    /// <summary>Whether the thing lies in the inventory. Still true while it is dragged out of its slot.</summary>
    internal bool IsInSlot => InventorySlot.InventoryItemQueue.Contains(this);

    public void SetInventoryImage()
    {
        InventoryImage ??= Node.Find<Picture>();
        InventoryImage?.Art = InventoryObjectCollectable.Sprite;
        InventoryImage?.Touch = false; // Otherwise things would be dropped on this picture, not on what lies under it.
        ScaleSprite(NewSize);
    }

    public void ShowInventoryItem() => Node.Show();

    public void HideInventoryItem() => Node.Hide();

    /// <summary>
    /// True shows the picture under the finger, because the thing is dragged out of its slot, or held after a tap. False hides it, because the thing is back in
    /// the slot.
    /// </summary>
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

    /// <summary>Ends a drag at which the thing wasn't used: the slot shows it again.</summary>
    public void AddInventoryItemBackToSlot()
    {
        HideInventoryItem();
        InventorySlot.OnInventoryItemAddedBackToSlot();
    }

    /// <summary>Adds the thing to its slot, which then shows it. Called when it was collected, or comes back after its use.</summary>
    public void OnInventoryItemAddedToSlot()
    {
        HideInventoryItem();
        InventorySlot.OnInventoryItemAddedToSlot(this);
    }

    /// <summary>
    /// Only counts one use of the thing, and saves that. The <see cref="InventoryManager"/> calls this when it takes the thing out of the inventory.
    /// </summary>
    public void OnInventoryItemDropped() => InventoryObjectCollectable.OnCollectableDropped?.Invoke(InventoryObjectCollectable);

    /// <param name="longest">The picture's longer side, in canvas units.</param>
    public void ScaleSprite(float longest)
    {
        _size = longest;
        InventoryImage?.Fit(longest);
    }

    /// <summary>Shows the picture and lets it fly to its slot, even if the slot moves meanwhile.</summary>
    internal Tween FlyToSlot(float seconds)
    {
        ShowInventoryItem();
        ScaleTo(SlotSize, seconds);
        Vector2 from = Node.WorldPosition;
        return Node.Change(0, 1, seconds, part => Node.WorldPosition = Vector2.Lerp(from, InventorySlot.Node.WorldPosition, part), Ease.InOutSine);
    }

    /// <summary>Shakes the picture, and then lets it fly to its slot. This shows that the thing can't be used where it was dropped.</summary>
    /// <param name="seconds">Length of the flight, without the shaking.</param>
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
