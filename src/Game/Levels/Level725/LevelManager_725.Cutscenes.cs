using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>The opening and the end share a stage, and a button that skips them.</summary>
public sealed partial class LevelManager_725
{
    private const int Stage = 0, Welcome = 1, BoxTalk = 4;

    public BaseCutsceneManager baseCutsceneManager = null!;
    public Node SkipBTN = null!;

    /// <summary>0 while the opening runs; from then on, the button ends the level.</summary>
    public int skipcount { get; private set; }

    /// <summary>The opening is over: Bisk tells what it is about.</summary>
    public void FirsrtCutscnehasEnded()
    {
        LeaveOpening();
        baseCutsceneManager.PlayDialogueNew(Welcome);
    }

    public void SkipCutscene()
    {
        switch (skipcount)
        {
            case 0:
                LeaveOpening();
                baseCutsceneManager.SkipDialogIntheConversation();
                Remember("StartCutscenehasEnded");
                baseCutsceneManager.PlayDialogueNew(Welcome); // Or nobody would hear what there is to do.
                break;
            case 1:
                EndLevel();
                break;
        }
    }

    /// <summary>Act Two.</summary>
    public void FinalCutsceneShow()
    {
        skipcount = 1;
        PlayEnding(Stage, "0", SkipBTN);
    }

    private void LeaveOpening()
    {
        SkipBTN.Hide();
        skipcount = 1;
        baseCutsceneManager.CutsceneBlockCanvas[Stage].Hide();
    }
}
