using Engine;

namespace Quor_Common.Quor_Level_720;

/// <summary>
/// Duchess will not be pulled: she must be served, dressed and shown to herself. What brings the story back is in
/// LevelManager_720.Story.cs, the cut-scenes are in LevelManager_720.Cutscenes.cs.
/// </summary>
public sealed partial class LevelManager_720 : LevelScript
{
    private const int Arrive = 0, Adorn = 2, Lean = 4; // Steps of Duchess.
    private const int Steal = 0, Act = 1; // Steps of Understudy.
    private const int StepsOfMirror = 4;
    private const int Bog = 1;
    private const float WayToMud = 1; // Seconds in which the player sees the bog before she comes.

    public HiddenGameManager HiddenGameManager = null!;

    /// <summary>The anchor chain of the wagon.</summary>
    public Node? chain;

    protected internal override int OwnProgressSteps => StepsOfMirror;

    public void OnSymbolSolvingCompleted()
    {
        SaveFlag("SymbolSolvingCompleted");
        LetHatchOpen();
        SelectHint(Hint.Hatch);
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.Card);
    }

    /// <summary>Understudy wants the banana that Bea has reached for.</summary>
    public void MonkeyStealBananan()
    {
        SaveFlag("MonkeyStealBananan");
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        PlayOnce(Part.Understudy, Steal);
    }

    /// <summary>There is a better part to be had.</summary>
    public void BannanaDROPPED()
    {
        SaveFlag("BannanaDROPPED");
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        PlayOnce(Part.Understudy, Act);
    }

    /// <summary>Served properly, Duchess comes to look who it was.</summary>
    public void OnBG3BananaDropped2()
    {
        SaveFlag("OnBG3BananaDropped2");
        BaseLevelManager.ChangeToBG(Bog);
        if (IsPlayed(Part.Duchess, Arrive))
            return;
        BaseLevelManager.SetAnimationCanvasState(true); // Nobody begins anything else now; her step lets go again.
        BaseLevelManager.SetCanShowHint(false);
        Later(WayToMud, delayedPlay);
    }

    public void delayedPlay() => PlayOnce(Part.Duchess, Arrive);

    public void ElephantArrived()
    {
        SaveFlag("elephantarrived");
        AllowDrop(Part.Mud);
    }

    public void ChainPlacedOnElephant()
    {
        SaveFlag("EatAnimElephant");
        SaveFlag("ChainPlacedOnElephant");
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        Adorned();
    }

    /// <summary>Without all that was found in it, the heap is forty feet of chain.</summary>
    public void HiddenGameCompleted()
    {
        CompleteHints(Hint.Heaps);
        BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.Chain);
    }

    public void PuzzleCompleted()
    {
        SaveFlag("PuzzleCompleted");
        LetCaseOpen();
        SelectHint(Hint.Case);
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.Case);
    }

    /// <summary>She sees herself, and pulls without noticing.</summary>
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
    }

    private void Adorned()
    {
        AllowDrop(Part.Duchess, Lean);
        PlayOnce(Part.Duchess, Adorn);
    }
}
