using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>What the clip of a cut-scene and the skip button call. Each of the two cut-scenes has one.</summary>
public sealed class CutsceneDialog_Controller : Component
{
    private const int WayIn = 0, Mill = 1;
    private const int WeightTalk = 2;
    private const float SecondsToTalk = 1;

    public BaseLevelManager baseLevelManager = null!;
    public BaseCutsceneManager cutsceneManager = null!;
    public Node skip = null!;

    /// <summary>The other one.</summary>
    public CutsceneDialog_Controller CutsceneDialog_Controllers = null!;

    /// <summary>The first cut-scene is over.</summary>
    public bool IstartingCutScene { get; set; }

    /// <summary>It ran to its end, or was cut short.</summary>
    public void Bg1CutscneHasEnd()
    {
        if (IstartingCutScene)
            return;
        IstartingCutScene = CutsceneDialog_Controllers.IstartingCutScene = true;
        cutsceneManager.SkipDialogIntheConversation();
        baseLevelManager.ChangeToBG(Mill);
        skip.Hide();
        cutsceneManager.CutsceneBlockCanvas[WayIn].Hide();
        baseLevelManager.AddCustomStringToSaveData("Bg1CutscneHasEnd");
        Later(SecondsToTalk, PLayconvo);
    }

    public void PLayconvo() => cutsceneManager.PlayDialogueNew(WeightTalk);

    public void gameEnd() => cutsceneManager.GameEndFunc();

    /// <summary>The button cuts the first cut-scene short; in the last one it ends the level.</summary>
    public void Skip()
    {
        if (IstartingCutScene)
            gameEnd();
        else
            Bg1CutscneHasEnd();
    }
}
