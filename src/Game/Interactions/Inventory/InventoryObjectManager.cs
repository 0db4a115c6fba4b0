using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Lists the things that the player can collect in a level, and puts them into the inventory. A thing belongs to the player as soon as they tap it or the
/// level's script gives it to them, and is saved then. After that, it is shown large and flies into its slot; if several are collected quickly, they follow one
/// after the other.
/// </summary>
public partial class InventoryObjectManager : LevelPart
{
    private const float FrameSeconds = 1, ToCentreSeconds = 0.5f;

    /// <summary>The inventory. If the scene doesn't set it, it is the level's.</summary>
    public InventoryManager InventoryManager = null!;

    /// <summary>The kinds of things in the level.</summary>
    public List<InventoryObjects> InventoryObject = [];

    /// <summary>Shows each new thing large, before it flies into the inventory.</summary>
    public CollectableItemFrame CollectableItemFrame = new();

    /// <summary>Sounds for scenes without a <see cref="QuorAudioManager"/>. 0: a thing flies into the inventory; 1: it is shown large.</summary>
    public AudioManager? InventoryObjectsAudioManager;

    // Whether things are shown large, and whether they fly into the inventory. This holds for all that are in the queue; when it is empty, both are true again.
    public bool CanShowCollectedItemFrame { get; set; } = true;
    public bool CanMoveItemToSlot { get; set; } = true;

    /// <summary>Whether a thing is on its way into the inventory.</summary>
    public bool IsCollecting { get; set; }

    /// <summary>The thing that is on its way into the inventory; null if there is none.</summary>
    public InventoryObjectCollectable? SelectedInventoryObjectCollectable { get; set; }

    /// <summary>Kind of the thing that is on its way into the inventory; null if there is none.</summary>
    public InventoryObjects? SelectedInventoryObject { get; set; }

    /// <summary>Collected things that wait until the one before them has arrived in the inventory.</summary>
    public Queue<InventoryObjectCollectable> CollectableObjectQueue { get; } = [];

    private Tween? _arrival; // The part of a thing's way into the inventory that is shown now. Each part starts the next one at its end.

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

    /// <summary>Gives the player a thing: it is shown large and flies into the inventory. Does nothing if it was collected before.</summary>
    /// <param name="inventoryID">Id of the kind of thing.</param>
    /// <param name="collectableID">Id of the single thing within its kind, counted from 0.</param>
    public void CollectInventoryObject([IdOf(typeof(InventoryObjects))] int inventoryID, int collectableID = 0) =>
        Collect(FindInventoryObjectCollectable(inventoryID, collectableID));

    /// <summary>Gives the player a thing, which flies into the inventory without being shown large. Does nothing if it was collected before.</summary>
    /// <param name="inventoryID">Id of the kind of thing.</param>
    /// <param name="collectableID">Id of the single thing within its kind, counted from 0.</param>
    public void MoveInventoryObjectToSlot([IdOf(typeof(InventoryObjects))] int inventoryID, int collectableID = 0) =>
        MoveInventoryObjectToSlot(FindInventoryObjectCollectable(inventoryID, collectableID));

    public void MoveInventoryObjectToSlot(InventoryObjectCollectable? piece)
    {
        if (piece is not { IsCollected: false })
            return;
        CanShowCollectedItemFrame = false;
        Collect(piece);
    }

    /// <summary>
    /// Gives the player a thing, which is put into the inventory without any animation: at once, or when things that are still on their way have arrived. Does
    /// nothing if it was collected before.
    /// </summary>
    /// <param name="inventoryID">Id of the kind of thing.</param>
    /// <param name="collectableID">Id of the single thing within its kind, counted from 0.</param>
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

    /// <summary>
    /// Shows a new thing large before it goes into the inventory. If the player could see it in the scene, it first flies from there to the middle.
    /// </summary>
    private void ShowNewThing(InventoryObjectCollectable piece)
    {
        if (!CanShowCollectedItemFrame || piece is not { FromBG: true, TriggerButton.Node: { Parent.IsShown: true } thing }
            || CollectableItemFrame.collectedItemImage is not { } picture)
        {
            ShowCollectedItemFrame(piece);
            return;
        }

        CollectableItemFrame.ShowCollectedItemFrame(true, piece.Sprite, piece.LocalizationText);
        CollectableItemFrame.SetItemSpriteScale();
        picture.Node.WorldPosition = picture.Node.FromScreen(thing.ToScreen(thing.Get<Area>()?.Middle ?? thing.WorldPosition));
        _arrival = picture.Node.MoveToWorld(Vector2.Zero, ToCentreSeconds, Ease.Linear).Then(() =>
        {
            picture.Node.Position = Vector2.Zero;
            ShowCollectedItemFrame(piece);
        });
    }

    /// <summary>
    /// Shows a thing large in the middle of the screen for a second, and then puts it into the inventory. Without <see cref="CanShowCollectedItemFrame"/>, it
    /// goes there at once.
    /// </summary>
    private void ShowCollectedItemFrame(InventoryObjectCollectable piece)
    {
        if (!CanShowCollectedItemFrame)
        {
            CollectableItemFrame.SetCollectedFrameState(false);
            AddToSlot(piece);
            return;
        }

        QuorAudioManager.Play(static sounds => sounds.PlayInventoryObjectClickSound(), InventoryObjectsAudioManager, 1);
        CollectableItemFrame.ShowCollectedItemFrame(true, piece.Sprite, piece.LocalizationText);
        CollectableItemFrame.SetItemSpriteScale();
        _arrival = Node.Delay(FrameSeconds).Then(() =>
        {
            CollectableItemFrame.SetCollectedFrameState(false);
            AddToSlot(piece);
        });
    }

    /// <summary>
    /// Lets the thing that is on its way to a slot arrive at once. Called when the player presses the slot, because they want to use the thing.
    /// </summary>
    internal void FinishArrival(InventorySlot slot)
    {
        while (SelectedInventoryObject?.InventorySlot == slot && _arrival is { IsRunning: true } part)
            part.Finish();
    }

    /// <summary>Lets a thing that is on its way to its slot arrive at once, and all that were collected before it.</summary>
    internal void FinishArrival(InventoryItem item)
    {
        while (!item.IsInSlot && _arrival is { IsRunning: true } part)
            part.Finish();
    }

    private void SetUp(InventoryObjects kind, InventoryObjectCollectable piece, InventorySlot slot)
    {
        piece.InventoryObjectUniqueID = kind.UniqueID;
        if (piece.LocalizationText == "")
            piece.LocalizationText = kind.LocalizationText;
        piece.Sprite ??= kind.Sprite;
        piece.TriggerButton?.AddUse(() => piece is { CanClick: true, IsCollected: false }, () => OnInventoryObjectCollectableButtonClicked(piece));
        piece.TriggerButton?.CanBePulled = true;
        FillableThing.AddTo(piece, kind, BaseLevelManager.InnerPanelManager);
        piece.InventoryItem = InventoryManager.InstantiateInventoryItem(piece, slot);
        piece.OnCollectableDropped = OnCollectableDropped;
        piece.OnCollectableUsed = OnCollectableUsed;
        if (piece.IsCollected)
            SaveCollected(piece); // The player has it from the start. LoadInventoryObjectSaveData then puts it into its slot, like all that are saved.
    }

    private void OnInventoryObjectCollectableButtonClicked(InventoryObjectCollectable piece)
    {
        InventoryManager.Hand.FinishFlight();
        if (InventoryManager.IsDragging)
            return;
        BaseLevelManager.ProgressManager?.SetProgressPercent();
        Collect(piece);
        InventoryManager.Hand.OnCollected(piece.InventoryItem!);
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

    /// <summary>Brings the next thing from the queue into the inventory, unless one is still on its way.</summary>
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
        SelectedInventoryObject.InventorySlot!.ShowEmpty();
        if (piece.IsReturning)
            _arrival = InventoryManager.MoveInventoryItemToSlot(piece.InventoryItem!);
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

        QuorAudioManager.Play(static sounds => sounds.PlayInventoryObjectMoveSound(), InventoryObjectsAudioManager, 0);
        _arrival = InventoryManager.MoveInventoryItemToSlot(piece.InventoryItem!);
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

    /// <summary>Tells the close-up or panel in which a thing lay that it was collected.</summary>
    /// <param name="callOnNext">Whether the view then does what its <c>DoNextOnComplete</c> says, such as closing, if this was the last thing there.</param>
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
        BaseLevelManager.AlphaTextManager?.HideNow(); // Hides the thing's name, which would cover the panel.
        BaseLevelManager.InnerPanelManager?.OpenFromInventory(kind.InnerPanelIDToOpen);
    }
}
