using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>What the cut-scenes' clips call at their times.</summary>
public sealed class CutscneClipController : Component
{
    private const float PauseSeconds = 2;

    /// <summary>The first line of each dialogue, for those that don't just follow the last one. Dialogue 0 begins with line 0.</summary>
    private static readonly int[] _firstLines = [0, 1, 2, 5, 6, 7, 8, 9, 10, 12, 14, 15, 16, 17];

    public BaseCutsceneManager baseCutsceneManager = null!;
    public LevelManager_716 levelManager_716 = null!;

    private int _cutscene;

    /// <summary>Holds the cut-scene while somebody speaks.</summary>
    public void CutscenePlay(int id)
    {
        _cutscene = levelManager_716.CutsceneID;
        FindLine(id);
        baseCutsceneManager.PlayDialogInTheCutscene(id);
    }

    /// <summary>What is said next without a pause, unless the player has skipped the cut-scene.</summary>
    public void GoOnWith(int id)
    {
        if (levelManager_716.CutsceneID == _cutscene)
            CutscenePlay(id);
    }

    public void Playcutscene(int id)
    {
        FindLine(id);
        baseCutsceneManager.PlayDialog(id);
    }

    public void BG1FirstCutscneHasEnded() => levelManager_716.EndFirstCutscene();

    public void FirstCutHasEnded() => levelManager_716.EndSecondCutscene();

    /// <summary>The ladle stops.</summary>
    public void Stopfewsec() => Run(Pause());

    private void FindLine(int id)
    {
        if (id > 0 && id < _firstLines.Length)
            baseCutsceneManager.CurrentCount = _firstLines[id];
    }

    private IEnumerator<Wait?> Pause()
    {
        Animator kitchen = baseCutsceneManager.CutsceneAnimator![1];
        kitchen.Speed = 0;
        yield return Wait.Seconds(PauseSeconds);
        kitchen.Speed = 1;
    }
}
