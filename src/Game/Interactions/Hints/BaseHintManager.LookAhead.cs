// Chooses hints without showing them. This tells what the next one costs, and which one would come next in a close-up or panel that is still closed: so nobody
// pays for the way to a place where nothing can be done yet.
using Engine;

namespace Quor_Common;

public partial class BaseHintManager
{
    private bool _isPreview; // While true, hints are chosen but not shown or sold.
    private (HintClueObjects Hint, bool IsFree, bool IsExplained)? _chosen; // Only set while _isPreview is true.

    // For each hint that leads into a closed view, the next hint in there: found during the present request, or during the last one.
    private readonly Dictionary<HintClueObjects, HintClueObjects?> _nextInside = [];
    private CloseUpRecord? _viewAhead; // The closed view for which a hint is being chosen as if it were open; null while none is looked into.

    // Whether a hint is being chosen for a close-up or for a panel: usually the one that is open now.
    private bool IsChoosingInCloseUp => _viewAhead == null ? BaseLevelManager.IsInZoomShot : _viewAhead is ZoomShots;
    private bool IsChoosingInPanel => _viewAhead == null ? BaseLevelManager.IsInInnerPanel : _viewAhead is InnerPanels;

    /// <summary>Chooses a hint without showing or selling it. Then restores everything that the choice has changed.</summary>
    /// <param name="choice">Chooses a hint and offers it. Called at once.</param>
    /// <returns>The chosen hint, whether it costs nothing, and whether it would be explained first; null if there is none.</returns>
    private (HintClueObjects Hint, bool IsFree, bool IsExplained)? Preview(Action choice)
    {
        (HintClueObjects? selected, HintClueObjects? previous) = (SelectedHint, PreviousHint);
        (int hint, int way, bool isRedirect, bool isNew) = (HintIndex, NewHintIndex, IsRedirect, IsNewHint);
        (bool wasPreview, var chosen) = (_isPreview, _chosen);
        (_isPreview, _chosen) = (true, null);
        try
        {
            StartRequest(choice);
            return _chosen;
        }
        finally
        {
            (_isPreview, _chosen) = (wasPreview, chosen);
            (SelectedHint, PreviousHint) = (selected, previous);
            (HintIndex, NewHintIndex, IsRedirect, IsNewHint) = (hint, way, isRedirect, isNew);
        }
    }

    /// <summary>
    /// Returns the hint to show in place of one that leads into a close-up or panel where nothing can be done yet: the one that the player would get in there,
    /// for what has to be done elsewhere first. Null if the player can do something there, or has something new to look at.
    /// </summary>
    private HintClueObjects? NeededBefore(HintClueObjects hint)
    {
        if (ViewOnWayTo(hint) is not var (way, view) || view.IsHaveClue || WillPlayStep(view) || way is { IsLast: true, IsCompleted: false })
            return null;
        return NextIn(view, way) is { } next && !LiesIn(view, next) ? next : null;
    }

    /// <summary>Whether a step of an object in a closed close-up or panel will be played as soon as that opens, because the player left before.</summary>
    private bool WillPlayStep(CloseUpRecord view) => BaseLevelManager.AnimationManager?.Animations.Exists(animation =>
        animation.AnimationTypes.Exists(static step => step is { CanPlay: true, IsDone: false }) && LiesIn(view, animation.AnimationsControllerScript?.Node)) == true;

    /// <summary>
    /// Returns the next hint in the close-up or panel that the player has to open to follow a hint. Null if there is none, if nothing can be done there now, or
    /// if the next hint tells how to solve a puzzle.
    /// </summary>
    private HintClueObjects? FirstInside(HintClueObjects hint) => ViewOnWayTo(hint) is var (way, view)
        && NextIn(view, way) is { HintType: not HintType.Solving } first && LiesIn(view, first) ? first : null;

    /// <summary>
    /// Returns the closed close-up or panel that the player has to open first to follow a hint, and the hint that leads there, which can be the same one. Null if
    /// there is none, or if there is only something to look at in it.
    /// </summary>
    private (HintClueObjects Way, CloseUpRecord View)? ViewOnWayTo(HintClueObjects hint)
    {
        HintClueObjects? way = hint;
        if (ClosedViewBehind(hint) == null)
            way = FindPressable(TargetOf(hint)) is { } first ? HintClueObjects.Find(other => other.Button?.Node == first && ClosedViewBehind(other) != null) : null;
        return way is { IsClose: false } ? (way, ClosedViewBehind(way)!) : null;
    }

    /// <summary>Returns the closed close-up or panel that opens when the player presses what a hint points at; null if there is none.</summary>
    private CloseUpRecord? ClosedViewBehind(HintClueObjects way) => LeadsToOpenView(way) ? null
        : (CloseUpRecord?)BaseLevelManager.ZoomShotManager?.ZoomShots.Find(view => Opens(way, view))
            ?? BaseLevelManager.InnerPanelManager?.InnerPanels.Find(view => Opens(way, view));

    /// <summary>
    /// Returns the hint that the player would get in a closed close-up or panel. Null if there is none, or if the hint would be explained before it is shown.
    /// </summary>
    /// <param name="way">The hint that leads there.</param>
    private HintClueObjects? NextIn(CloseUpRecord view, HintClueObjects way)
    {
        if (!_nextInside.TryAdd(way, null))
            return _nextInside[way]; // Null while it is still being looked for, because hints can lead to each other.
        (HashSet<HintClueObjects> tried, CloseUpRecord? outer) = (_tried, _viewAhead);
        (_tried, _viewAhead) = ([], view);
        try
        {
            return _nextInside[way] = Preview(() =>
            {
                SelectedHint = way;
                ShowHint();
            }) is (var next, _, IsExplained: false) ? next : null;
        }
        finally
        {
            (_tried, _viewAhead) = (tried, outer);
        }
    }

    /// <summary>Whether the player has to open a certain close-up or panel, which is closed now, to follow a hint.</summary>
    private bool LiesIn(CloseUpRecord view, HintClueObjects hint) => LiesIn(view, hint.Lock?.Node ?? TargetOf(hint));

    /// <summary>Whether the player has to open a certain close-up or panel, which is closed now, to get to an object.</summary>
    private bool LiesIn(CloseUpRecord view, Node? thing) => FindPressable(thing) is { } first && first == FindPressable(OpenerOf(view));
}
