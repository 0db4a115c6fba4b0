using Engine;

namespace Quor_Common.Quor_Level_730;

/// <summary>What the cut-scenes' clips call when somebody speaks.</summary>
public sealed class CutsceneClipManager_730 : Component
{
    public BaseCutsceneManager baseCutsceneManager = null!;

    public void CutscnePlay(int ID) => baseCutsceneManager.PlayDialogInTheCutsceneNew(ID);
}
