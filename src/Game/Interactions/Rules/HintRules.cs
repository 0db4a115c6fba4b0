using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>Every hint must have something to show, and lead somewhere.</summary>
internal sealed class HintRules : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        foreach (BaseHintManager manager in scene.All<BaseHintManager>().Where(manager => manager.HintClueObjects.Count > 0))
        {
            CheckBackgrounds(scene, manager);
            foreach (HintClueObjects hint in manager.HintClueObjects)
                Check(scene, manager, hint);
        }
    }

    private static void Check(CheckedScene scene, BaseHintManager manager, HintClueObjects hint)
    {
        if (hint is { HintType: HintType.BG or HintType.ZoomShot or HintType.DirectCollect, Button: null })
            scene.Mistake(hint, $"what does hint {hint.UniqueID} point at? It needs a Button");
        if (hint is { HintType: HintType.Inventory, InventoryObjectUniqueID: -1 })
            scene.Mistake(hint, $"which thing is hint {hint.UniqueID} about? It needs an InventoryObjectUniqueID");
        if (hint is { IsLast: true, OrderIDs.Length: 0 })
            scene.Mistake(hint, $"hint {hint.UniqueID} is the last of its chain, but completes nothing: write OrderIDs");
        if (hint is { IsClose: false, CanClick: true } && manager.GetHintClueObject(hint.NextHintID) == null)
            scene.Mistake(hint, $"hint {hint.UniqueID} leads nowhere: write a NextHintID that exists, or +IsClose", nameof(hint.NextHintID));
    }

    private static void CheckBackgrounds(CheckedScene scene, BaseHintManager manager)
    {
        int[] rows = manager.HintBGStartIndex;
        if (rows.Length < 2 || !rows.SequenceEqual(rows.Order()) || rows[^1] > manager.HintClueObjects.Count)
            scene.Mistake(manager, $"should name the row at which each background's hints begin, and the end: 0 to {manager.HintClueObjects.Count}", nameof(manager.HintBGStartIndex));
    }
}
