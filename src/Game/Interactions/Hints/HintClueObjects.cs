using Engine;

namespace Quor_Common;

/// <summary>
/// A hint: something that the player can be shown when they don't know what to do next, such as a drawer that can be opened.
/// <see cref="BaseHintManager"/> chooses the next one.
/// </summary>
public sealed class HintClueObjects
{
    [IdName]
    public string Name = "";
    [Id]
    public int UniqueID;

    /// <summary>
    /// The room to which the hint belongs. It is given there, and in the rooms before it when nothing is left to do in them. A hint without a room is only
    /// given when another hint leads to it.
    /// </summary>
    public Node? Room;

    /// <summary>
    /// What the hint points at; null if it shows something else, such as a thing in the inventory. When the player presses it, the hint counts as followed,
    /// even if it was never shown, unless the press comes too early for the step that it should play. The hint is done then if <see cref="IsLast"/> is set.
    /// </summary>
    public Button? Button;
    public HintType HintType;

    /// <summary>Id of the kind of thing in the inventory that the hint is about; -1 if there is none.</summary>
    [IdOf(typeof(InventoryObjects))]
    public int InventoryObjectUniqueID = -1;

    /// <summary>
    /// Only for hidden-object games: index in <see cref="BaseHiddenGameHintManager.FinalPos"/> of the point to which the hand glides; -1 if it needn't.
    /// </summary>
    public int DirectCollectID = -1;

    /// <summary>
    /// Id of the hint that is given instead while this one can't be shown, mostly because the player hasn't found its thing yet. If it is -1 or done, the next
    /// hint of the room is given.
    /// </summary>
    [IdOf(typeof(HintClueObjects))]
    public int RedirectHintID = -1;

    /// <summary>For a lock or puzzle in a close-up: its frame, whose page with the paid hint is shown.</summary>
    public SolvingManager? Lock;

    /// <summary>
    /// Ids of the hints that lead to the clue for <see cref="Lock"/>. While the player hasn't seen the clue, the first of them that can be followed now is
    /// given instead, also in place of the hint that leads to the lock.
    /// </summary>
    [IdOf(typeof(HintClueObjects))]
    public int[] Clues = [];

    /// <summary>Not used at present. Meant for level scripts that show hints themselves, to tell puzzles apart.</summary>
    public int SolvingHintID = -1;

    /// <summary>Which hint of the puzzle was given last, counted from 0, if <see cref="HasNewSolvingHint"/> is set. -1 before the first.</summary>
    public int CustomSolvingHintInterChnageId = -1;

    /// <summary>If false, the hint can't be followed: presses on <see cref="Button"/> don't count for it.</summary>
    public bool CanClick = true;

    /// <summary>
    /// Whether nothing is left to do in the close-up or panel when the player has followed this hint. The next hint then points at its close button.
    /// </summary>
    public bool IsClose;

    /// <summary>Whether what the hint is about was done. It isn't given any more then.</summary>
    public bool IsCompleted;

    /// <summary>Whether the hint was shown before. It costs nothing then. Scenes can set this for a hint that is always free.</summary>
    public bool IsShown;

    /// <summary>
    /// Whether the hint costs nothing. Only for hidden-object games: elsewhere the game clears this, and scenes set <see cref="IsShown"/> for free hints.
    /// </summary>
    public bool IsFreeHint;

    /// <summary>Whether the player has ever opened the close-up to which the hint leads.</summary>
    public bool IsOpenedZS;

    /// <summary>
    /// Whether the puzzle gives another hint at each request, for which the player pays anew. Only works if <see cref="BaseHintManager.IsAlternateHint"/> is
    /// set.
    /// </summary>
    public bool HasNewSolvingHint;

    /// <summary>
    /// Whether the hint is done, with all in <see cref="OrderIDs"/>, as soon as the player follows it: presses its button, plays its step, opens its panel or
    /// solves its puzzle. If false, it is only done together with another hint whose <see cref="OrderIDs"/> contain it.
    /// </summary>
    public bool IsLast;

    /// <summary>Whether the hints in <see cref="RedirectHints"/> must be done before this one is given.</summary>
    public bool UseRedirectHints;

    /// <summary>Hints that come before this one. The first that isn't done is given instead. Needs <see cref="UseRedirectHints"/>.</summary>
    public List<HintRedirectID> RedirectHints = [];

    /// <summary>
    /// Whether <see cref="CustomRedirectHints"/> can replace this hint by another one. Has no effect if the hint also uses <see cref="RedirectHints"/>.
    /// </summary>
    public bool UseCustomRedirectHints;

    /// <summary>
    /// Hints that are given instead of this one while others aren't done. The first that applies is taken. Needs <see cref="UseCustomRedirectHints"/>.
    /// </summary>
    public List<CustomHintRedirectID> CustomRedirectHints = [];

    /// <summary>
    /// Whether a text and a picture (<see cref="HintOrderConfigShowingID"/>) explain the hint before anything is pointed at. Has no effect if
    /// <see cref="BaseHintManager.IsAlternateHint"/> is false.
    /// </summary>
    public bool HasNewHint;

    /// <summary>
    /// The hint's explanations, as indices in <see cref="BaseHintManager.dynamicOrderList"/>. The first that is still needed
    /// (<see cref="HintOrderConfiguration.CheckHintID"/>) is shown; if none is, the hint itself. Has no effect if <see cref="HasNewHint"/> is false.
    /// </summary>
    public List<int> HintOrderConfigShowingID = [];

    /// <summary>Ids of the hints that count as done as soon as this one is. Empty for this one alone; otherwise, the list must contain this one, too.</summary>
    [IdOf(typeof(HintClueObjects))]
    public int[] OrderIDs = [];

    /// <summary>
    /// Id of the hint that follows this one in the same close-up or panel. -1 becomes the next hint in the list when the level starts. If none follows, set
    /// <see cref="IsClose"/>.
    /// </summary>
    [IdOf(typeof(HintClueObjects))]
    public int NextHintID = -1;

    /// <summary>
    /// For a close-up inside another one: id of the hint that leads into the outer one. When the player closes the inner one, hints go on from there. -1 if the
    /// room comes next. Only used by <see cref="NewBaseHintManager"/>.
    /// </summary>
    [IdOf(typeof(HintClueObjects))]
    public int BackHintID = -1;

    /// <summary>The puzzle whose window <see cref="Button"/> opens; null if it opens none.</summary>
    internal PuzzleWindow? Puzzle => ((ISceneEvent?)Button?.OnClick)?.Authored.Select(static call => call.Target).OfType<PuzzleWindow>().FirstOrDefault();

    /// <summary>Whether <see cref="Button"/> leads to another room.</summary>
    internal bool LeadsToRoom => ((ISceneEvent?)Button?.OnClick)?.Authored
        .Any(static call => call is { Target: BaseLevelManager, MethodName: nameof(BaseLevelManager.ChangeToBG) }) == true;

    /// <summary>Ids of all hints that are done with this one, itself included.</summary>
    internal int[] Completes => OrderIDs.Length == 0 ? [UniqueID] : OrderIDs;
}

/// <summary>An entry of <see cref="HintClueObjects.RedirectHints"/>: another hint, which is given first as long as it isn't done.</summary>
public sealed class HintRedirectID
{
    [IdOf(typeof(HintClueObjects))]
    public int HintID = -1;

    /// <summary>Whether showing the hint changes to its room or, if the player is there already, closes the open close-up or panel.</summary>
    public bool IsRedirect;

    /// <summary>Note for the scene's author; not used by the game.</summary>
    public string Info = "";
}

/// <summary>An entry of <see cref="HintClueObjects.CustomRedirectHints"/>: another hint, which is given first as long as a third one isn't done.</summary>
public sealed class CustomHintRedirectID
{
    /// <summary>Id of the hint that decides: while it isn't done, the one with <see cref="RedirectHintID"/> is given.</summary>
    [IdOf(typeof(HintClueObjects))]
    public int CheckHintID = -1;

    /// <summary>Id of the hint that is given while the one with <see cref="CheckHintID"/> isn't done.</summary>
    [IdOf(typeof(HintClueObjects))]
    public int RedirectHintID = -1;

    /// <summary>Whether showing the hint changes to its room or, if the player is there already, closes the open close-up or panel.</summary>
    public bool IsRedirect;

    /// <summary>Note for the scene's author; not used by the game.</summary>
    public string Info = "";
}

/// <summary>
/// An explanation for a hint that players wouldn't understand at once. The player pays for the first request, which shows a text and a picture, and for the
/// second one, which points at an object. All later ones point at it for free.
/// </summary>
public sealed class HintOrderConfiguration
{
    /// <summary>
    /// How far the player has got with this explanation. -1: nothing was shown yet; 0: its text and picture were shown; 1: the button of
    /// <see cref="RedirectID"/> was pointed at, too.
    /// </summary>
    public int HintInterchangeId = -1;

    /// <summary>Id of a hint. This explanation is shown until that hint is done; with -1, never.</summary>
    [IdOf(typeof(HintClueObjects))]
    public int CheckHintID = -1;
    [TextKey]
    public string ShowHintMessage = "";
    public Art? HintGuideImage;

    /// <summary>
    /// Id of the hint whose button is pointed at when the player has seen this explanation and asks again. With -1, the explanation is never shown.
    /// </summary>
    [IdOf(typeof(HintClueObjects))]
    public int RedirectID = -1;
}
