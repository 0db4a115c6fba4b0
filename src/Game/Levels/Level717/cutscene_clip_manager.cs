using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>What the cut-scenes' clips call at their times.</summary>
public sealed class cutscene_clip_manager : Component
{
    private const float BreathSeconds = 0.5f;

    public BaseCutsceneManager CutsceneManager = null!;
    public BaseLevelManager baseLevelManager = null!;
    public LevelManager_717 levelManager_717 = null!;

    /// <summary>It has run to its end, or was skipped.</summary>
    public void starting_cutsceneEnded()
    {
        baseLevelManager.AddCustomStringToSaveData("starting_cutscene_Played");
        CutsceneManager.SkipDialogIntheConversation();
        levelManager_717.HideArrival();
        Later(BreathSeconds, showtask);
    }

    public void showtask() => levelManager_717.StartingText();
}
