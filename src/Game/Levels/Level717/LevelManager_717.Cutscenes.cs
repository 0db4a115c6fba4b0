using Engine;

namespace Quor_Common.Quor_Level_717;

// The cut-scenes: the first opens the level, the last shows how the ferry crosses the water. Each has its own skip button.
public sealed partial class LevelManager_717
{
    private const int Arrival = 0, Crossing = 1; // Indices in BaseCutsceneManager.CutsceneBlockCanvas.
    private const int FirstOrders = 2; // The dialogue in which the captain gives the player the first task.
    private const float OrdersDelaySeconds = 0.5f;

    public BaseCutsceneManager cutsceneManager = null!;

    // The skip buttons of the first and the last cut-scene.
    public Node skip1 = null!;
    public Node skip2 = null!;

    /// <summary>Whether the captain has begun to give the first task, now or at an earlier visit.</summary>
    public bool startTextPlayed { get; private set; }

    /// <summary>Ends the first cut-scene. Called by its animation and by its skip button.</summary>
    public void starting_cutsceneEnded()
    {
        SaveFlag("starting_cutscene_Played");
        LeaveCutscene(Arrival, skip1);
        Later(OrdersDelaySeconds, StartingText);
    }

    /// <summary>Plays the dialogue in which the captain gives the first task. Further calls do nothing.</summary>
    public void StartingText()
    {
        if (startTextPlayed)
            return;
        SaveFlag("startTextPlay");
        cutsceneManager.PlayDialogueNew(FirstOrders);
        startTextPlayed = true;
    }

    /// <summary>Shows the first task. Called as soon as the captain has finished speaking, because later it would disturb the player.</summary>
    public void showtask() => Tasks.JustShowTask();

    /// <summary>Starts the last cut-scene, in which the ferry crosses the water. Further calls do nothing.</summary>
    public void EndingCutsceneTurnON()
    {
        SaveFlag("ending_cutscene_Played");
        PlayEnding(Crossing, skip: skip2);
    }
}
