using Engine;

namespace Quor_Common;

/// <summary>One thing that the player can be shown. The order of the list is the order of the hints.</summary>
public sealed class HintClueObjects
{
    [IdName] public string Name = "";
    [Id] public int UniqueID;

    /// <summary>Offered by itself in this room and those before it. Without a room, only other rows lead to it.</summary>
    public Node? Room;

    /// <summary>What it points at. Pressed, shown or not, the hint is acted on.</summary>
    public Button? Button;
    public HintType HintType;
    [IdOf(typeof(InventoryObjects))] public int InventoryObjectUniqueID = -1;

    /// <summary>In hidden-object scenes: to which point the hand glides.</summary>
    public int DirectCollectID = -1;

    /// <summary>Offered instead while the player hasn't got the thing; otherwise it is the first open one.</summary>
    [IdOf(typeof(HintClueObjects))] public int RedirectHintID = -1;

    /// <summary>The frame whose help it gives, and what leads to its clues.</summary>
    public SolvingManager? Lock;
    [IdOf(typeof(HintClueObjects))] public int[] Clues = [];

    /// <summary>Tells the level which puzzle is meant.</summary>
    public int SolvingHintID = -1;

    /// <summary>How often another hint was given for the puzzle.</summary>
    public int CustomSolvingHintInterChnageId = -1;

    public bool CanClick = true;

    /// <summary>After it, there is nothing left to do in the view: leave.</summary>
    public bool IsClose;

    public bool IsCompleted;

    /// <summary>Paid for: it costs nothing any more.</summary>
    public bool IsShown;
    public bool IsFreeHint;

    /// <summary>The view that it leads to was opened.</summary>
    public bool IsOpenedZS;
    public bool HasNewSolvingHint;

    /// <summary>Acting on it completes all <see cref="OrderIDs"/>.</summary>
    public bool IsLast;

    // What must be done first; tried in their order.
    public bool UseRedirectHints;
    public List<HintRedirectID> RedirectHints = [];
    public bool UseCustomRedirectHints;
    public List<CustomHintRedirectID> CustomRedirectHints = [];
    public bool HasNewHint;
    public List<int> HintOrderConfigShowingID = [];

    /// <summary>Only itself if none is given.</summary>
    [IdOf(typeof(HintClueObjects))] public int[] OrderIDs = [];

    /// <summary>What to do next in the same view: the row below, unless another is named.</summary>
    [IdOf(typeof(HintClueObjects))] public int NextHintID = -1;

    /// <summary>Where to go on when the view is closed.</summary>
    [IdOf(typeof(HintClueObjects))] public int BackHintID = -1;

    /// <summary>Its button opens the window of this puzzle.</summary>
    internal PuzzleWindow? Puzzle => ((ISceneEvent?)Button?.OnClick)?.Authored.Select(static call => call.Target).OfType<PuzzleWindow>().FirstOrDefault();

    internal int[] Completes => OrderIDs.Length == 0 ? [UniqueID] : OrderIDs;
}

/// <summary>A hint that goes before another one.</summary>
public sealed class HintRedirectID
{
    [IdOf(typeof(HintClueObjects))] public int HintID = -1;

    /// <summary>It may lie elsewhere: the room may change to show it.</summary>
    public bool IsRedirect;
    public string Info = "";
}

/// <summary>A hint that goes before another one as long as a third isn't done.</summary>
public sealed class CustomHintRedirectID
{
    [IdOf(typeof(HintClueObjects))] public int CheckHintID = -1;
    [IdOf(typeof(HintClueObjects))] public int RedirectHintID = -1;
    public bool IsRedirect;
    public string Info = "";
}

/// <summary>A new way of hinting: first it is explained, then it points, and from then on it is free.</summary>
public sealed class HintOrderConfiguration
{
    /// <summary>-1: to be explained; 0: to point for the first time; 1: has pointed.</summary>
    public int HintInterchangeId = -1;

    /// <summary>Offered while this one is open.</summary>
    [IdOf(typeof(HintClueObjects))] public int CheckHintID = -1;
    [TextKey] public string ShowHintMessage = "";
    public Art? HintGuideImage;
    [IdOf(typeof(HintClueObjects))] public int RedirectID = -1;
}
