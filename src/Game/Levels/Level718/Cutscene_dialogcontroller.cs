using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>Lets people speak in the last cut-scene, which waits for them.</summary>
public sealed class Cutscene_dialogcontroller : Component
{
    public BaseCutsceneManager baseCutsceneManager = null!;

    public void playdialog(int id) => baseCutsceneManager.PlayDialogInTheCutsceneNew(id);
}
