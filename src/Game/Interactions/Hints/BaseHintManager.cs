using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Gives the hints of a level: when the player presses the hint button, points at what can be done next. Chooses the hint (BaseHintManager.Choice.cs), sells it
/// if it isn't free (BaseHintManager.Offer.cs), and shows it (BaseHintManager.Display.cs). Also keeps track of which hints are done.
/// </summary>
public partial class BaseHintManager : LevelPart
{
    public Button? HintButton;

    /// <summary>Pointer that marks what a hint is about.</summary>
    public Node? HintGameObject;

    /// <summary>Hand that glides from a thing in the inventory to the place where it is used.</summary>
    public Node? HandGameObject;

    /// <summary>
    /// Whether the level uses <see cref="dynamicOrderList"/> (hints that are explained first) or <see cref="HintClueObjects.HasNewSolvingHint"/> (puzzles with
    /// several hints). Both have no effect otherwise.
    /// </summary>
    public bool IsAlternateHint;

    // The window that explains a hint before it points: see HintOrderConfiguration.
    public Node? InterChangePopUpCanvas;
    public Node? ShowPopUpHintGameObject;
    public Node? ShowImageHintGameObject;
    public Node? ShowTextHintGameObject;
    public LocalizeText? ShowPopUpHintText;
    public Picture? ShowPopUpImageSprite;
    public Button? BtnClosePopup;

    /// <summary>Whether the window that explains a hint grows out of the hint button when it opens, and shrinks back into it.</summary>
    public bool IsTranstion = true;

    /// <summary>How many seconds the window that explains a hint takes to grow or shrink, if <see cref="IsTranstion"/> is set.</summary>
    public float MovingDuration = 0.5f;

    /// <summary>All hints of the level, room by room. In a room, the hint button usually gives the first of its hints that isn't done.</summary>
    public List<HintClueObjects> HintClueObjects = [];

    /// <summary>Explanations for hints that players wouldn't understand at once. Hints and saves refer to them by their index here.</summary>
    public List<HintOrderConfiguration> dynamicOrderList = [];

    /// <summary>
    /// For each room, the index in <see cref="HintClueObjects"/> of its first hint; then one more number, the end of the last room's hints. If the scene sets
    /// nothing, this is computed from <see cref="HintClueObjects.Room"/>.
    /// </summary>
    public int[] HintBGStartIndex = [];

    /// <summary>
    /// Further buttons with which the scene closes a close-up or panel, besides those in the frames. A press only calls <see cref="OnCloseButtonClicked"/>
    /// here.
    /// </summary>
    public List<Button> ExtraButtons = [];

    /// <summary>Buttons that hide the shown hint when they are pressed.</summary>
    public List<Button> HideHintButtons = [];

    /// <summary>
    /// The hint that the player has followed last. In a close-up or panel, the next hint is the one that comes after it
    /// (<see cref="HintClueObjects.NextHintID"/>). Null when the player has pressed the close button of a close-up or panel, except in a
    /// <see cref="NewBaseHintManager"/>.
    /// </summary>
    public HintClueObjects? SelectedHint { get; set; }

    /// <summary>The hint in whose place an explanation is offered or shown; null if there is none. Only set, not used by the game.</summary>
    public HintClueObjects? PreviousHint { get; set; }
    public bool IsShowingHint { get; set; }

    /// <summary>Whether showing the hint changes to its room or, if the player is there already, closes the open close-up or panel.</summary>
    public bool IsRedirect { get; set; }

    /// <summary>Whether an explanation is being offered in place of a hint: the one with the index <see cref="NewHintIndex"/>.</summary>
    public bool IsNewHint { get; set; }

    /// <summary>Id, not index, of the hint that was offered or shown last; 0 before the first.</summary>
    public int HintIndex { get; set; }

    /// <summary>Whether the hint that was offered last tells the whole solution of a lock or puzzle.</summary>
    internal bool TellsSolution => OfferedLock is { PaidHintPanelIndex: not -1 };

    /// <summary>
    /// The lock or puzzle that the hint that was offered last helps to solve; null if it is about something else, or only shows the way to the puzzle.
    /// </summary>
    internal SolvingManager? OfferedLock =>
        GetHintClueObject(HintIndex) is { HintType: HintType.Solving } hint && WayToPuzzle(hint) == null ? hint.Lock : null;

    /// <summary>
    /// Index in <see cref="dynamicOrderList"/> of the explanation that is offered in place of a hint. Only valid if <see cref="IsNewHint"/> is true.
    /// </summary>
    public int NewHintIndex { get; set; }

    /// <summary>
    /// Where in the inventory the thing of the last shown hint lies: from 1 for the first place in <see cref="InventoryManager.InventoryUI"/> to 0 for the
    /// last. Only set, not used by the game.
    /// </summary>
    public float NormalizedPosition { get; set; }

    /// <summary>Where <see cref="HandGameObject"/> begins to glide, in the world.</summary>
    public Vector2 InitialPosition { get; set; }

    /// <summary>How long <see cref="HandGameObject"/> takes for one glide, in seconds.</summary>
    public float HandGlideDuration { get; set; } = 2;

    public HintClueObjects? GetHintClueObject(int id) => HintClueObjects.Find(hint => hint.UniqueID == id);

    /// <summary>
    /// Called when the player has done what a hint is about, whether it was shown or not. Hides the pointer. If <see cref="HintClueObjects.IsLast"/> is set,
    /// the hint is done, which is saved. Does nothing for null, or if the hint's <see cref="HintClueObjects.CanClick"/> is false.
    /// </summary>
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

    /// <summary>
    /// Called when the player has pressed a hint's button, played its step, opened its panel or solved its puzzle. Does nothing here; levels override it to
    /// change which hint comes next. If <see cref="HintClueObjects.IsCompleted"/> is false, there is more to do for the hint, and it will be given again.
    /// </summary>
    public virtual void OnObjectHintCompleted(HintClueObjects hintClueObject) { }

    // Called when the step with this hint is played, its panel is opened, or its puzzle is solved.
    public virtual void OnHintObjectAnimation(int hintUniqueID) => OnHintObjectClicked(GetHintClueObject(hintUniqueID));

    public virtual void OnHintObjectInnerPanel(int hintUniqueID) => OnHintObjectClicked(GetHintClueObject(hintUniqueID));

    public virtual void OnHintObjectSolved(int hintUniqueID) => OnHintObjectClicked(GetHintClueObject(hintUniqueID));

    /// <summary>
    /// Called when the player presses the close button of a close-up or panel, but not when that closes by itself. Hides the pointer. The next hint is then
    /// chosen by the order of the room's hints.
    /// </summary>
    public virtual void OnCloseButtonClicked()
    {
        HideHintGameObject();
        SelectedHint = null;
        IsShowingHint = IsRedirect = false;
    }

    /// <summary>
    /// Clears <see cref="HintClueObjects.IsFreeHint"/> of all hints, so that these cost something. Called when the level starts. Hints with
    /// <see cref="HintClueObjects.IsShown"/> stay free.
    /// </summary>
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
        // If a hint's button plays the hint's step, the step reports it: a press that comes too early for the step mustn't count.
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
