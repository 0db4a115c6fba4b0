using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Chooses the next hint of the first level where the order of the list alone would mislead. Its rules are tried from the top;
/// the first that applies decides. Hints are named by their ids in hints.scene.
/// </summary>
public sealed partial class HintManager_716 : NewBaseHintManager
{
    public BaseNumberSolving BG1NumberSolving = null!;
    public BaseNumberSolving BG3NumberSolving = null!;
    public SolvingManager BG1SolvingManager = null!;
    public SolvingManager BG3numSolvingManager = null!;
    public SolvingManager BG3CustomSolvingmanager = null!;
    public LevelManager_716 levelManager_716 = null!;

    /// <summary>The next request inside a close-up begins from this hint.</summary>
    public void ChangeValue([IdOf(typeof(HintClueObjects))] int id) => SelectedHint = GetHintClueObject(id);

    public override void LoadFromSaveData()
    {
        base.LoadFromSaveData();
        if (IsDone(9))
            Lead(7, 10);
        if (IsDone(59))
            Lead(57, 60);
    }

    public override void ZoomShotHintTypeSolving(HintClueObjects nextHintClue)
    {
        switch (nextHintClue.SolvingHintID)
        {
            case 0:
                HelpWithLock(nextHintClue, BG1NumberSolving, 6);
                break;
            case 1:
                ShowPopUpHint(nextHintClue);
                break;
            case 2:
                HelpWithLock(nextHintClue, BG3NumberSolving, 6, 7, 20, 34);
                break;
        }
    }

    public override void OnShowHintTypeSolving(HintClueObjects currentHint)
    {
        switch (currentHint.SolvingHintID)
        {
            case 0:
                BG1SolvingManager.ShowSolvingPaidHint();
                BG1NumberSolving.IsSideHintViewed = true;
                break;
            case 1:
                BG3CustomSolvingmanager.ShowSolvingPaidHint();
                break;
            case 2:
                BG3numSolvingManager.ShowSolvingPaidHint();
                BG3NumberSolving.IsSideHintViewed = true;
                break;
        }
    }

    /// <summary>What a close-up holds is found; the next hint starts from the close-up itself.</summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case 9 when IsDone(9):
                Select(7);
                Lead(7, 10);
                break;
            case 59 when IsDone(59):
                Select(57);
                Lead(57, 60);
                break;
            case (>= 12 and <= 19) or 68 or 69:
                Select(11);
                break;
            case >= 29 and <= 31:
                Select(28);
                CloseWhenDone(28, 30, 31);
                break;
            case >= 36 and <= 40:
                Select(35);
                CloseWhenDone(35, 39, 40);
                break;
        }
    }

    /// <summary>A lock whose clues were all seen needs the hand or a page; otherwise the first missing clue helps.</summary>
    private void HelpWithLock(HintClueObjects hint, BaseNumberSolving solving, params ReadOnlySpan<int> clues)
    {
        if (!solving.IsAllCluesViewed)
        {
            foreach (int clue in clues)
            {
                if (!IsDone(clue))
                {
                    LeadTo(clue);
                    return;
                }
            }

            return;
        }

        if (solving.CheckShowLock())
            PointAt(solving.LockButton?.Node);
        else
            ShowPopUpHint(hint);
    }

    private void CloseWhenDone(int closeUp, int first, int second)
    {
        if (!IsDone(first) || !IsDone(second))
            return;
        CompleteGivenHints(closeUp);
        SelectedHint?.IsClose = true;
    }

    private bool IsDone(int id) => GetHintClueObject(id)!.IsCompleted;

    private bool AreDone(params ReadOnlySpan<int> ids)
    {
        foreach (int id in ids)
        {
            if (!IsDone(id))
                return false;
        }

        return true;
    }

    private bool IsHeld(int thing, int piece) =>
        BaseLevelManager!.InventoryObjectManager!.FindInventoryObjectCollectable(thing, piece) is { IsCollected: true, ObjectLifeTime: not 0 };

    private void Select(int id) => SelectedHint = GetHintClueObject(id);

    private void Lead(int from, int to) => GetHintClueObject(from)!.NextHintID = to;

    private void Show(int id) => ShowPopUpHint(GetHintClueObject(id)!);

    /// <summary>First brings the player to where it is.</summary>
    private void LeadTo(int id) => ShowPopUpHint(GetHintClueObject(id)!, true);

    private void LeadToBackground(int index)
    {
        if (GetCurrentHintInOrder(index) is { } hint)
            ShowPopUpHint(hint, true);
    }
}
