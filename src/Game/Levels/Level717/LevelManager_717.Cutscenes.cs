using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>One cut-scene leads to the ferry, another one sails her across.</summary>
public sealed partial class LevelManager_717
{
    private const int Arrival = 0, Crossing = 1;
    private const int Orders = 2;
    private const float BreathSeconds = 0.5f;

    public BaseCutsceneManager cutsceneManager = null!;

    // The buttons that skip them.
    public Node skip1 = null!;
    public Node skip2 = null!;

    /// <summary>The captain has said what he wants.</summary>
    public bool startTextPlayed { get; private set; }

    /// <summary>The first has run to its end, or was skipped.</summary>
    public void starting_cutsceneEnded()
    {
        SaveFlag("starting_cutscene_Played");
        LeaveCutscene(Arrival, skip1);
        Later(BreathSeconds, StartingText);
    }

    public void StartingText()
    {
        if (startTextPlayed)
            return;
        SaveFlag("startTextPlay");
        cutsceneManager.PlayDialogueNew(Orders);
        startTextPlayed = true;
    }

    /// <summary>When he has finished: later it would come in the player's way.</summary>
    public void showtask() => BaseLevelManager.TaskManager?.JustShowTask();

    public void EndingCutsceneTurnON()
    {
        SaveFlag("ending_cutscene_Played");
        PlayEnding(Crossing, skip: skip2);
    }
}
