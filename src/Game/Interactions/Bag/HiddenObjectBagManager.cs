using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Opens and closes the bag of <see cref="BaseHiddenObjectManager"/>: it slides into the screen while the inventory slides out.</summary>
public sealed class HiddenObjectBagManager : LevelPart
{
    private const float SlideSeconds = 0.5f;

    // Where the bag lies, in canvas units.
    private static readonly Vector2 _openPosition = new(0, 50), _closedPosition = new(-200, 50);

    public InventoryManager? InventoryManager;
    public Button? OpenCloseBagButton;
    public Node? HiddenObjectInventoryPanel;

    public bool IsOpen { get; private set; }

    /// <summary>
    /// Whether the player can open and close the bag, because the story needs it now. Set by <see cref="OnHiddenPageProcessStarted"/>, and cleared by
    /// <see cref="OnHiddenBagProcessCompleted"/>.
    /// </summary>
    public bool CanOpenClose { get; private set; }

    /// <summary>Whether a thing from the bag is being dragged. The player can't open or close the bag meanwhile.</summary>
    public bool IsDragging { get; set; }

    // Raised when the bag starts to slide in or out, and when it has arrived.
    public Action? OnBagProcessStarted;
    public Action? OnBagProcessCompleted;

    /// <summary>
    /// Opens the bag, or closes it if it is open. In parts of the story that don't need the bag, it only shows a remark. Does nothing while a thing is dragged.
    /// </summary>
    public void OpenCloseBag()
    {
        if (!CanOpenClose)
            BaseLevelManager.ShowAlphaText(BaseLevelManager.FolderName == EnumLevelCategory.Quor7 ? "Quor_Common_Bag_2" : "Quor_Common_Bag");
        else if (!IsDragging)
            SetOpen(!IsOpen);
    }

    /// <summary>Opens the bag: it slides into the screen. The inventory stays as it is.</summary>
    public void ShowOpenBag() => Slide(true);

    /// <summary>Closes the bag: it slides out of the screen. The inventory stays as it is.</summary>
    public void ShowCloseBag() => Slide(false);

    /// <summary>Opens the bag, and lets the player open and close it from now on. Called when the story needs it.</summary>
    public void OnHiddenPageProcessStarted()
    {
        CanOpenClose = true;
        SetOpen(true);
    }

    /// <summary>Closes the bag, and no longer lets the player open it. Called when the story doesn't need it any more.</summary>
    public void OnHiddenBagProcessCompleted()
    {
        CanOpenClose = false;
        SetOpen(false);
    }

    protected override void Started() => OpenCloseBagButton?.OnClick.Add(OpenCloseBag);

    private void SetOpen(bool isOpen)
    {
        if (isOpen == IsOpen)
            return;
        Slide(isOpen);
        if (isOpen)
            InventoryManager?.HideInventoryUI();
        else
            InventoryManager?.ShowInventoryUI();
    }

    private void Slide(bool isOpen)
    {
        IsOpen = isOpen;
        OpenCloseBagButton?.Interactable = false;
        OnBagProcessStarted?.Invoke();
        HiddenObjectInventoryPanel?.StopTweens();
        HiddenObjectInventoryPanel?.MoveTo((isOpen ? _openPosition : _closedPosition) / Screen.CanvasPerUnit, SlideSeconds, Ease.InQuad).Then(() =>
        {
            OpenCloseBagButton?.Interactable = true;
            OnBagProcessCompleted?.Invoke();
        });
    }
}
