using Engine;

namespace Quor_Common.Quor_Level_732;

/// <summary>What the ending's clip and its skip button call.</summary>
public sealed class cutscne_clip_Manager_732 : Component
{
    public BaseCutsceneManager CutsceneManager = null!;
    public BaseLevelManager baseLevelManager = null!;
    public LevelManager_732 levelManager_732 = null!;

    public void PlayDialogueInTheCutscne(int ID)
    {
        if (ID is 1 or 2)
            CutsceneManager.CurrentCount = ID; // These two begin with the line of their own number.
        CutsceneManager.PlayDialogInTheCutscene(ID);
    }

    public void GameEnd() => CutsceneManager.GameEndFunc();
}
