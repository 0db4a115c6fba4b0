using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Slides the bag in, in place of the tray, and out again.</summary>
public sealed class HiddenObjectBagManager : LevelPart
{
    private const float SlideSeconds = 0.5f;

    // In canvas units.
    private static readonly Vector2 _openPosition = new(0, 50), _closedPosition = new(-200, 50);

    public InventoryManager? InventoryManager;
    public Button? OpenCloseBagButton;
    public Node? HiddenObjectInventoryPanel;

    public bool IsOpen { get; private set; }

    /// <summary>The story has come to the bag.</summary>
    public bool CanOpenClose { get; private set; }

    /// <summary>Something from it is in the player's hand.</summary>
    public bool IsDragging { get; set; }

    public Action? OnBagProcessStarted;
    public Action? OnBagProcessCompleted;

    public void OpenCloseBag()
    {
        if (!CanOpenClose)
            BaseLevelManager.ShowAlphaText(BaseLevelManager.FolderName == EnumLevelCategory.Quor7 ? "Quor_Common_Bag_2" : "Quor_Common_Bag");
        else if (!IsDragging)
            SetOpen(!IsOpen);
    }

    public void ShowOpenBag() => Slide(true);

    public void ShowCloseBag() => Slide(false);

    /// <summary>From now on there is a bag.</summary>
    public void OnHiddenPageProcessStarted()
    {
        CanOpenClose = true;
        SetOpen(true);
    }

    /// <summary>Its part in the story is over.</summary>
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
