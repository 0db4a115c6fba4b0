using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>Lets people speak in the cut-scenes, which wait for them.</summary>
public sealed class CutsceneClipController_725 : Component
{
    public BaseCutsceneManager baseCutsceneManager = null!;

    public void CutscnePlayDiaogue(int ID) => baseCutsceneManager.PlayDialogInTheCutsceneNew(ID);
}
