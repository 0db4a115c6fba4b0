using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// The things of a level: what lies where, what the player has. What is picked up belongs to the player at once; then it is shown
/// and flies into the bar, one after the other. Taking things away and keeping them are in files of their own.
/// </summary>
public partial class InventoryObjectManager : LevelPart
{
    private const float FrameSeconds = 1, ToCentreSeconds = 0.5f;

    /// <summary>The level's own if the scene doesn't name one.</summary>
    public InventoryManager InventoryManager = null!;

    public List<InventoryObjects> InventoryObject = [];
    public CollectableItemFrame CollectableItemFrame = new();

    /// <summary>For levels without a sound set: 0 moves, 1 clicks.</summary>
    public AudioManager? InventoryObjectsAudioManager;

    // These hold for all that waits, and are set back when nothing does.
    public bool CanShowCollectedItemFrame { get; set; } = true;
    public bool CanMoveItemToSlot { get; set; } = true;

    public bool IsCollecting { get; set; }
    public InventoryObjectCollectable? SelectedInventoryObjectCollectable { get; set; }
    public InventoryObjects? SelectedInventoryObject { get; set; }
    public Queue<InventoryObjectCollectable> CollectableObjectQueue { get; } = [];

    public void SetUpInventoryObjectManager()
    {
        InventoryManager ??= BaseLevelManager.InventoryManager!;
        foreach (InventoryObjects kind in InventoryObject)
        {
            InventorySlot slot = InventoryManager.InstantiateInventorySlot(kind);
            foreach (InventoryObjectCollectable piece in kind.Collectables)
                SetUp(kind, piece, slot);
            kind.OnItemClicked = OnClickInventoryItemInSlot;
            kind.OnInventoryItemAddedToSlot = OnInventoryItemAddedToSlot;
            kind.OnInventoryItemHeld = held => BaseLevelManager.ShowAlphaTextHeld(held.LocalizationText);
            kind.OnInventoryItemReleased = () => BaseLevelManager.HideAlphaText();
        }
    }

    /// <summary>Collects a thing as a tap would.</summary>
    public void CollectInventoryObject([IdOf(typeof(InventoryObjects))] int inventoryID, int collectableID = 0) => Collect(FindInventoryObjectCollectable(inventoryID, collectableID));

    /// <summary>Collects a thing that flies straight into the bar.</summary>
    public void MoveInventoryObjectToSlot([IdOf(typeof(InventoryObjects))] int inventoryID, int collectableID = 0) =>
        MoveInventoryObjectToSlot(FindInventoryObjectCollectable(inventoryID, collectableID));

    public void MoveInventoryObjectToSlot(InventoryObjectCollectable? piece)
    {
        if (piece is not { IsCollected: false })
            return;
        CanShowCollectedItemFrame = false;
        Collect(piece);
    }

    /// <summary>Puts a thing into the bar, without any movement.</summary>
    public void AddInventoryObjectToSlot([IdOf(typeof(InventoryObjects))] int inventoryID, int collectableID = 0) =>
        AddInventoryObjectToSlot(FindInventoryObjectCollectable(inventoryID, collectableID));

    public void AddInventoryObjectToSlot(InventoryObjectCollectable? piece)
    {
        if (piece is not { IsCollected: false })
            return;
        CanShowCollectedItemFrame = CanMoveItemToSlot = false;
        Collect(piece);
    }

    public InventoryObjects? FindInventoryObject(int UniqueID) => InventoryObject.Find(kind => kind.UniqueID == UniqueID);

    public InventoryObjectCollectable? FindInventoryObjectCollectable(int InventoryObjectUniqueID, int CollectableUniqueID) =>
        FindInventoryObject(InventoryObjectUniqueID)?.Find(CollectableUniqueID);

    /// <summary>Shows a new thing before it flies into the bar. What lay before the player's eyes comes to the middle from there.</summary>
    private void ShowNewThing(InventoryObjectCollectable piece)
    {
        if (!CanShowCollectedItemFrame || piece is not { FromBG: true, TriggerButton.Node: { Parent.IsShown: true } thing } || CollectableItemFrame.collectedItemImage is not { } picture)
        {
            ShowCollectedItemFrame(piece);
            return;
        }

        CollectableItemFrame.ShowCollectedItemFrame(true, piece.Sprite, piece.LocalizationText);
        CollectableItemFrame.SetItemSpriteScale();
        picture.Node.WorldPosition = picture.Node.FromScreen(thing.ToScreen(thing.Get<Area>()?.Middle ?? thing.WorldPosition));
        picture.Node.MoveToWorld(Vector2.Zero, ToCentreSeconds, Ease.Linear).Then(() =>
        {
            picture.Node.Position = Vector2.Zero;
            ShowCollectedItemFrame(piece);
        });
    }

    private void ShowCollectedItemFrame(InventoryObjectCollectable piece)
    {
        if (!CanShowCollectedItemFrame)
        {
            CollectableItemFrame.SetCollectedFrameState(false);
            AddToSlot(piece);
            return;
        }

        PlaySound(static sounds => sounds.PlayInventoryObjectClickSound(), 1);
        CollectableItemFrame.ShowCollectedItemFrame(true, piece.Sprite, piece.LocalizationText);
        CollectableItemFrame.SetItemSpriteScale();
        Later(FrameSeconds, () =>
        {
            CollectableItemFrame.SetCollectedFrameState(false);
            AddToSlot(piece);
        });
    }

    private void SetUp(InventoryObjects kind, InventoryObjectCollectable piece, InventorySlot slot)
    {
        piece.InventoryObjectUniqueID = kind.UniqueID;
        if (piece.LocalizationText == "")
            piece.LocalizationText = kind.LocalizationText;
        piece.Sprite ??= kind.Sprite;
        piece.TriggerButton?.AddUse(() => piece is { CanClick: true, IsCollected: false }, () => OnInventoryObjectCollectableButtonClicked(piece));
        piece.InventoryItem = InventoryManager.InstantiateInventoryItem(piece, slot);
        piece.OnCollectableDropped = OnCollectableDropped;
        piece.OnCollectableUsed = OnCollectableUsed;
        if (piece.IsCollected)
            SaveCollected(piece);
    }

    private void OnInventoryObjectCollectableButtonClicked(InventoryObjectCollectable piece)
    {
        InventoryManager.FinishFlight();
        if (InventoryManager.IsDragging)
            return;
        BaseLevelManager.ProgressManager?.SetProgressPercent();
        Collect(piece);
    }

    private void Collect(InventoryObjectCollectable? piece)
    {
        if (piece is not { IsCollected: false })
            return;
        InventoryObjects kind = FindInventoryObject(piece.InventoryObjectUniqueID)!;
        piece.MarkCollected();
        SaveCollected(piece);
        piece.OnCollected.Raise();
        if (kind.CountPiece())
            kind.OnAllCollected.Raise();
        CountInView(piece, true);
        CollectableObjectQueue.Enqueue(piece);
        AddNextToTray();
    }

    /// <summary>The next thing that waits comes into the bar.</summary>
    private void AddNextToTray()
    {
        if (IsCollecting)
            return;
        if (!CollectableObjectQueue.TryDequeue(out InventoryObjectCollectable? piece))
        {
            CanShowCollectedItemFrame = CanMoveItemToSlot = true;
            return;
        }

        IsCollecting = true;
        BaseLevelManager.SetInventoryCanvasState(true);
        BaseLevelManager.SetCanShowHint(false);
        SelectedInventoryObjectCollectable = piece;
        SelectedInventoryObject = FindInventoryObject(piece.InventoryObjectUniqueID)!;
        InventoryManager.SetInventorySlotInUI(SelectedInventoryObject.InventorySlot!, CanMoveItemToSlot);
        if (piece.IsReturning)
            InventoryManager.MoveInventoryItemToSlot(piece.InventoryItem!);
        else
            ShowNewThing(piece);
    }

    private void AddToSlot(InventoryObjectCollectable piece)
    {
        if (!CanMoveItemToSlot)
        {
            InventoryManager.AddInventoryItemToSlot(piece.InventoryItem!);
            return;
        }

        PlaySound(static sounds => sounds.PlayInventoryObjectMoveSound(), 0);
        InventoryManager.MoveInventoryItemToSlot(piece.InventoryItem!);
    }

    private void OnInventoryItemAddedToSlot()
    {
        SelectedInventoryObjectCollectable = null;
        SelectedInventoryObject = null;
        IsCollecting = false;
        BaseLevelManager.SetInventoryCanvasState(false);
        BaseLevelManager.SetCanShowHint(true);
        AddNextToTray();
        RemoveNext();
    }

    /// <summary>One thing less in its close-up or panel.</summary>
    private void CountInView(InventoryObjectCollectable piece, bool callOnNext)
    {
        if (piece.ZoomShotIndex != -1)
            BaseLevelManager.ZoomShotManager?.OnZoomShotProcessed(piece.ZoomShotIndex, callOnNext);
        else if (piece.InnerPanelIndex != -1)
            BaseLevelManager.InnerPanelManager?.OnInnerPanelProcessed(piece.InnerPanelIndex, callOnNext);
    }

    private void OnClickInventoryItemInSlot(InventoryObjects kind)
    {
        if (!kind.HasInnerPanel)
            return;
        BaseLevelManager.AlphaTextManager?.HideNow(); // Its name would lie over what it tells.
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(kind.InnerPanelIDToOpen);
    }

    private void PlaySound(Action<QuorAudioManager> play, int clip)
    {
        if (QuorAudioManager.Instance is { } sounds)
            play(sounds);
        else
            InventoryObjectsAudioManager?.StartPlayingAudio(clip);
    }
}
