using Engine;

namespace Quor_Common;

// Saves and restores which close-ups can be opened, and whose clue was seen.
public partial class ZoomShotManager
{
    private protected override List<JSONIntKeyListValue> SavedClues => SaveManager.LevelData.JSONZoomClickEnable;

    /// <summary>Marks the clue in a close-up as seen, lets the player open the close-ups that it tells of, and saves that.</summary>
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

    /// <summary>Saves that the player has opened the close-up to which a hint leads.</summary>
    /// <param name="id">Id of the hint.</param>
    private void AddZoomShotShownNewHint(int id)
    {
        if (SaveManager.LevelData.JSONNewHintShown.AddOnce(id))
            BaseLevelManager.Save();
    }
}
