using Engine;

namespace Quor_Common;

/// <summary>What is kept of close-ups: which ones can be opened, and whose clue was seen.</summary>
public partial class ZoomShotManager
{
    private protected override List<JSONIntKeyListValue> SavedClues => SaveManager.LevelData.JSONZoomClickEnable;

    /// <summary>The clue in a close-up is seen.</summary>
    public void FindZSandActive([IdOf(typeof(ZoomShots))] int uniqueID) => RevealClue(FindZoomShot(uniqueID));

    public void LoadZoomShotSaveData()
    {
        foreach (int id in SaveManager.LevelData.addZoomShotClick)
            FindZoomShot(id)?.CanClick = true;
        foreach (int id in SaveManager.LevelData.removeZoomShotClick)
            FindZoomShot(id)?.CanClick = false;
        foreach (int id in SaveManager.LevelData.JSONNewHintShown)
            BaseLevelManager.BaseHintManager?.GetHintClueObject(id)?.IsOpenedZS = true;
        RestoreClues(FindZoomShot);
    }

    private void AddZoomShotShownNewHint(int id)
    {
        if (SaveManager.LevelData.JSONNewHintShown.AddOnce(id))
            BaseLevelManager.Save();
    }
}
