using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>The opening and the end share a stage, and a button that skips them.</summary>
public sealed partial class LevelManager_725
{
    private const int Stage = 0, Welcome = 1, BoxTalk = 4;

    public BaseCutsceneManager baseCutsceneManager = null!;
    public Node SkipBTN = null!;

    /// <summary>The opening is over: Bisk tells what it is about.</summary>
    public void FirsrtCutscnehasEnded()
    {
        LeaveOpening();
        baseCutsceneManager.PlayDialogueNew(Welcome);
    }

    public void SkipCutscene()
    {
        if (IsEnding)
        {
            EndLevel();
            return;
        }

        SaveFlag("StartCutscenehasEnded");
        FirsrtCutscnehasEnded();
    }

    /// <summary>Act Two.</summary>
    public void FinalCutsceneShow() => PlayEnding(Stage, "0", SkipBTN);

    private void LeaveOpening() => LeaveCutscene(Stage, SkipBTN);
}
