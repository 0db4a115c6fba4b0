using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// A level's hints. Here: its parts, and what happens when something is pressed. Which hint is right is decided in
/// BaseHintManager.Choice.cs, how it is shown in BaseHintManager.Display.cs.
/// </summary>
public partial class BaseHintManager : LevelPart
{
    public Button? HintButton;

    /// <summary>The pointer, and the hand that shows where a thing belongs.</summary>
    public Node? HintGameObject;
    public Node? HandGameObject;

    /// <summary>New hints are explained before they point, and puzzles have changing ones.</summary>
    public bool IsAlternateHint;

    // The explanation.
    public Node? InterChangePopUpCanvas;
    public Node? ShowPopUpHintGameObject;
    public Node? ShowImageHintGameObject;
    public Node? ShowTextHintGameObject;
    public LocalizeText? ShowPopUpHintText;
    public Picture? ShowPopUpImageSprite;
    public Button? BtnClosePopup;
    public bool IsTranstion = true;
    public float MovingDuration = 0.5f;

    public List<HintClueObjects> HintClueObjects = [];
    public List<HintOrderConfiguration> dynamicOrderList = [];

    /// <summary>At which row the hints of each background begin, and where the last ones end. Follows from the rows' rooms, unless a scene has its own order.</summary>
    public int[] HintBGStartIndex = [];

    /// <summary>They close a view like its own button.</summary>
    public List<Button> ExtraButtons = [];
    public List<Button> HideHintButtons = [];

    /// <summary>What the player did last: in a view, hints go on from there.</summary>
    public HintClueObjects? SelectedHint { get; set; }

    /// <summary>What a new hint stands for.</summary>
    public HintClueObjects? PreviousHint { get; set; }
    public bool IsShowingHint { get; set; }

    /// <summary>The room may change, and views may close, to show it.</summary>
    public bool IsRedirect { get; set; }
    public bool IsNewHint { get; set; }

    /// <summary>The id of the one that is offered or shown.</summary>
    public int HintIndex { get; set; }
    public int NewHintIndex { get; set; }
    public float NormalizedPosition { get; set; }
    public Vector2 InitialPosition { get; set; }
    public float HandGlideDuration { get; set; } = 1;

    public HintClueObjects? GetHintClueObject(int id) => HintClueObjects.Find(hint => hint.UniqueID == id);

    /// <summary>The player has acted on what a hint points at.</summary>
    public void OnHintObjectClicked(HintClueObjects? hint)
    {
        if (hint is not { CanClick: true })
            return;
        HideHintGameObject();
        SelectedHint = hint;
        if (hint.IsLast)
            CompleteGivenHints(hint.UniqueID);
        OnObjectHintCompleted(hint);
    }

    /// <summary>For levels whose hints go another way after some of them.</summary>
    public virtual void OnObjectHintCompleted(HintClueObjects hintClueObject) { }

    public virtual void OnHintObjectAnimation(int hintUniqueID) => OnHintObjectClicked(GetHintClueObject(hintUniqueID));

    public virtual void OnHintObjectInnerPanel(int hintUniqueID) => OnHintObjectClicked(GetHintClueObject(hintUniqueID));

    public virtual void OnHintObjectSolved(int hintUniqueID) => OnHintObjectClicked(GetHintClueObject(hintUniqueID));

    /// <summary>A view was closed.</summary>
    public virtual void OnCloseButtonClicked()
    {
        HideHintGameObject();
        SelectedHint = null;
        IsShowingHint = IsRedirect = false;
    }

    /// <summary>No hint is free any more.</summary>
    public void ChangeToPaidHint() => HintClueObjects.ForEach(hint => hint.IsFreeHint = false);

    protected override void Created()
    {
        SaveManager.LoadHintData(BaseLevelManager.GetFolderName());
        if (HintBox != "")
            HintInitialized();
        Arrange(BaseLevelManager.BGs);
    }

    protected override void Started()
    {
        // A touch that plays a step may come too early for it, so then the step counts.
        foreach (HintClueObjects hint in HintClueObjects.Where(hint => hint.Button == null || StepOf(hint)?.TriggerButton != hint.Button))
            hint.Button?.OnClick.Add(() => OnHintObjectClicked(hint));
        BaseLevelManager.ZoomShotManager?.ZoomShotFramePanel.closeButton?.OnClick.Add(OnCloseButtonClicked);
        BaseLevelManager.InnerPanelManager?.InnerPanelFrame.closeButton?.OnClick.Add(OnCloseButtonClicked);
        ExtraButtons.ForEach(button => button.OnClick.Add(OnCloseButtonClicked));
        HideHintButtons.ForEach(button => button.OnClick.Add(HideHintGameObject));
        BtnClosePopup?.OnClick.Add(DeactivateHintDisplay);
        HintButton?.OnClick.Add(() =>
        {
            PlayClick();
            OnClickHintButton();
        });
        ChangeToPaidHint();
    }
}
