using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>What the cut-scenes' clips call at their times.</summary>
public sealed class CutscneClipController : Component
{
    private const float PauseSeconds = 2;

    public BaseCutsceneManager baseCutsceneManager = null!;
    public LevelManager_716 levelManager_716 = null!;

    private int _cutscene;

    /// <summary>Holds the cut-scene while somebody speaks.</summary>
    public void CutscenePlay(int id)
    {
        _cutscene = levelManager_716.CutsceneID;
        baseCutsceneManager.PlayDialogInTheCutsceneNew(id);
    }

    /// <summary>What is said next without a pause, unless the player has skipped the cut-scene.</summary>
    public void GoOnWith(int id)
    {
        if (levelManager_716.CutsceneID == _cutscene)
            CutscenePlay(id);
    }

    public void Playcutscene(int id) => baseCutsceneManager.PlayDialogueNew(id);

    public void BG1FirstCutscneHasEnded() => levelManager_716.EndFirstCutscene();

    public void FirstCutHasEnded() => levelManager_716.EndSecondCutscene();

    /// <summary>The ladle stops.</summary>
    public void Stopfewsec() => Run(Pause());

    private IEnumerator<Wait?> Pause()
    {
        Animator kitchen = baseCutsceneManager.CutsceneAnimator![1];
        kitchen.Speed = 0;
        yield return Wait.Seconds(PauseSeconds);
        kitchen.Speed = 1;
    }
}
