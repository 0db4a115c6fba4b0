using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>What the last cut-scene's clip and its skip button call.</summary>
public sealed class Cutscene_clip_Manager : Component
{
    private const int FirstLine = 1; // Line 0 belongs to the opening.

    public BaseCutsceneManager CutsceneManager = null!;

    public void PlayDialogueInTheCutscne(int id)
    {
        CutsceneManager.CurrentCount = FirstLine;
        CutsceneManager.PlayDialogInTheCutscene(id);
    }

    public void GameEnd() => CutsceneManager.GameEndFunc();
}
