using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>What the last cut-scene calls while it runs.</summary>
public sealed class CutScene_726 : Component
{
    public BaseCutsceneManager CutsceneManager = null!;

    /// <summary>Dialogues 1 to 3 begin with the line of their own number.</summary>
    public void PlayDialogueInTheCutscne(int ID)
    {
        if (ID is 1 or 2 or 3)
            CutsceneManager.CurrentCount = ID;
        CutsceneManager.PlayDialogInTheCutscene(ID);
    }

    public void GameEnd() => CutsceneManager.GameEndFunc();
}
