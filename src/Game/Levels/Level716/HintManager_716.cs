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
    public void ChangeValue([IdOf(typeof(HintClueObjects))] int id) => Select(id);

    public override void LoadFromSaveData()
    {
        base.LoadFromSaveData();
        if (IsDone(9))
            Lead(7, 10);
        if (IsDone(59))
            Lead(57, 60);
    }

    protected override SolvingHelp? HelpOf(int solvingHintID) => solvingHintID switch
    {
        0 => SolvingHelp.Page(BG1SolvingManager, BG1NumberSolving, 6),
        1 => SolvingHelp.Page(BG3CustomSolvingmanager),
        2 => SolvingHelp.Page(BG3numSolvingManager, BG3NumberSolving, 6, 7, 20, 34),
        _ => null,
    };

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
}
