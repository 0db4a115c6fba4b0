// The opening and the last cut-scene. Both are clips of the same object, and share a skip button.
using Engine;

namespace Quor_Common.Quor_Level_725;

public sealed partial class LevelManager_725
{
    private const int Stage = 0; // Index of that object in the cut-scenes.
    private const int WelcomeDialogue = 1, BoxDialogue = 4;

    public BaseCutsceneManager baseCutsceneManager = null!;
    public Node SkipBTN = null!;

    /// <summary>
    /// Hides the opening cut-scene, and starts the dialogue in which the player learns what to do. Called when the cut-scene has ended or is skipped, and when
    /// the player returns who left before the dialogue's end.
    /// </summary>
    public void FirsrtCutscnehasEnded()
    {
        LeaveOpening();
        baseCutsceneManager.PlayDialogueNew(WelcomeDialogue);
    }

    /// <summary>Skips the running cut-scene. If it is the last one, the level ends.</summary>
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

    /// <summary>Starts the last cut-scene, in which the parrot recites the missing act of the play.</summary>
    public void FinalCutsceneShow() => PlayEnding(Stage, "0", SkipBTN);

    private void LeaveOpening() => LeaveCutscene(Stage, SkipBTN);
}
