using Engine;

namespace Quor_Common.Quor_Level_720;

/// <summary>
/// The script of the fifth level. A wagon is stuck in a bog, and only Duchess can pull it out: a steam elephant, who is offended. The player serves her
/// bananas, and gives her a carpet, a chain as a necklace, and a mirror.
/// </summary>
public sealed partial class LevelManager_720 : LevelScript
{
    private const int Arrive = 0, Adorn = 2, Lean = 4; // Steps of the elephant: she comes to the bog, gets her necklace, and leans towards the mirror.
    private const int Steal = 0, Act = 1; // Steps of the monkey Understudy: she steals a banana, and drops it to play a king.
    private const int StepsOfMirror = 4; // For the progress bar, the mirror counts as much as four steps more.
    private const int Bog = 1; // Index of the room.
    private const float ArrivalDelaySeconds = 1; // How long the player sees the bog before the elephant comes.

    public HiddenGameManager HiddenGameManager = null!;

    /// <summary>The chain that holds the wagon in the bog. Hidden once it has torn.</summary>
    public Node? chain;

    // The pearls in the lid of the jewel case, before and after their puzzle is solved: in the panel, and small in the room.
    public Node[] Scattered = [], Nested = [];

    protected internal override int OwnProgressSteps => StepsOfMirror;

    /// <summary>Shows the card that hangs behind the hatch of the palm house, and lets the hatch open. Called when the hatch's lock is solved.</summary>
    public void OnSymbolSolvingCompleted()
    {
        DoAndSave("SymbolSolvingCompleted");
        SelectHint(Hint.Hatch);
        Panels.OpenNewInnerPanel(Panel.Card);
    }

    /// <summary>Shows how the monkey steals the banana in the bowl. Called when the player reaches for it.</summary>
    public void MonkeyStealBananan()
    {
        CloseUps.CloseAllZoomShots();
        DoAndSave("MonkeyStealBananan");
    }

    /// <summary>
    /// Shows how the monkey drops the banana and takes the crown. Called when the player has put the crown on the coat-stand that is dressed as a king.
    /// </summary>
    public void BannanaDROPPED()
    {
        CloseUps.CloseAllZoomShots();
        DoAndSave("BannanaDROPPED");
    }

    /// <summary>Shows the bog, and how the elephant comes there. Called when she has eaten the banana that was served in the palm house.</summary>
    public void OnBG3BananaDropped2()
    {
        SaveFlag("OnBG3BananaDropped2");
        BaseLevelManager.ChangeToBG(Bog);
        if (IsPlayed(Part.Duchess, Arrive))
            return;
        BaseLevelManager.SetAnimationCanvasState(true); // Blocks touches until then. The step of her arrival ends that.
        BaseLevelManager.SetCanShowHint(false);
        Later(ArrivalDelaySeconds, delayedPlay);
    }

    /// <summary>Plays how the elephant comes to the bog, unless it was played before. Starts at once, contrary to what the name says.</summary>
    public void delayedPlay() => PlayOnce(Part.Duchess, Arrive);

    /// <summary>Allows the player to lay the carpet over the mud before the elephant. Called when she comes to the bog.</summary>
    public void ElephantArrived() => DoAndSave("elephantarrived");

    /// <summary>Shows the elephant with her necklace, and allows the player to show her the mirror. Called when they have given her the necklace.</summary>
    public void ChainPlacedOnElephant()
    {
        SaveFlag("EatAnimElephant");
        CloseUps.CloseCurrentZoomShot();
        DoAndSave("ChainPlacedOnElephant");
    }

    /// <summary>Gives the player the chain that is left in the two heaps. Called when all other things there are found.</summary>
    public void HiddenGameCompleted()
    {
        CompleteHints(Hint.Heaps);
        Things.MoveInventoryObjectToSlot(Thing.Chain);
    }

    /// <summary>Shows how the jewel case opens. Called when the puzzle of the pearls is solved.</summary>
    public void PuzzleCompleted()
    {
        DoAndSave("PuzzleCompleted");
        SelectHint(Hint.Case);
        Panels.OpenNewInnerPanel(Panel.Case);
    }

    /// <summary>Moves the progress bar on by <see cref="OwnProgressSteps"/>. Called when the player shows the elephant the mirror.</summary>
    public void Progressup()
    {
        SaveFlag("ProgressIncrase");
        AddProgress(StepsOfMirror);
    }

    private void LetHatchOpen()
    {
        CompletePuzzleHints(Hint.HatchLock, Hint.Hatch, Hint.OpenHatch);
        AllowPlay(Part.Hatch);
    }

    private void LetCaseOpen()
    {
        CompletePuzzleHints(Hint.Board, Hint.Case, Hint.TakeMirror);
        AllowPlay(Part.Case);
        Array.ForEach(Scattered, static pearls => pearls.Hide());
        Array.ForEach(Nested, static pearls => pearls.Show());
    }

    private void Adorned()
    {
        AllowDrop(Part.Duchess, Lean);
        PlayOnce(Part.Duchess, Adorn);
    }
}
