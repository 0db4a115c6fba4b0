using Engine;

namespace Quor_Common;

/// <summary>What is kept of close-ups: which ones can be opened, and whose clue was seen.</summary>
public partial class ZoomShotManager
{
    private protected override List<JSONIntKeyListValue> SeenClues => SaveManager.LevelData.JSONZoomClickEnable;

    public void AddClickToZoomShot([IdOf(typeof(ZoomShots))] int zoomShotUniqueID) => SetCanClick(zoomShotUniqueID, true);

    public void RemoveClickToZoomShot([IdOf(typeof(ZoomShots))] int zoomShotUniqueID) => SetCanClick(zoomShotUniqueID, false);

    /// <summary>The clue in a close-up is seen.</summary>
    public void FindZSandActive([IdOf(typeof(ZoomShots))] int uniqueID) => Reveal(FindZoomShot(uniqueID));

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

    private void SetCanClick(int id, bool value)
    {
        FindZoomShot(id)?.CanClick = value;
        (List<int> to, List<int> from) = value
            ? (SaveManager.LevelData.addZoomShotClick, SaveManager.LevelData.removeZoomShotClick)
            : (SaveManager.LevelData.removeZoomShotClick, SaveManager.LevelData.addZoomShotClick);
        bool isNew = to.AddOnce(id);
        if (from.Remove(id) || isNew) // The last word counts, also at the next visit.
            BaseLevelManager.Save();
    }

    private void AddZoomShotShownNewHint(int id)
    {
        if (SaveManager.LevelData.JSONNewHintShown.AddOnce(id))
            BaseLevelManager.Save();
    }
}
