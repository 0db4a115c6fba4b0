using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Here a thing flies from where it lay to the middle of the screen, where it is shown.</summary>
public sealed class NewInventoryObjectManager : InventoryObjectManager
{
    private const float ToCentreSeconds = 0.5f;

    protected override void Present(InventoryObjectCollectable piece)
    {
        if (!piece.FromBG || !CanShowCollectedItemFrame || CollectableItemFrame.collectedItemImage is not { } picture)
        {
            base.Present(piece);
            return;
        }

        CollectableItemFrame.ShowCollectedItemFrame(true, piece.Sprite, piece.LocalizationText);
        CollectableItemFrame.SetItemSpriteScale();
        if (piece.TriggerButton != null)
            picture.Node.WorldPosition = piece.TriggerButton.Node.WorldPosition;
        picture.Node.MoveToWorld(Vector2.Zero, ToCentreSeconds, Ease.Linear).Then(() =>
        {
            picture.Node.Position = Vector2.Zero;
            ShowCollectedItemFrame(piece);
        });
    }
}
