using Engine;
using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>
/// Checks that hints for buttons and things name them, and that the hints' rooms belong to the level. Also reports hints that would count as done before the
/// player has done what they say, such as after a wrong try at a lock.
/// </summary>
internal sealed class HintRules : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        foreach (BaseHintManager manager in scene.All<BaseHintManager>().Where(manager => manager.HintClueObjects.Count > 0))
        {
            CheckRooms(scene, manager);
            foreach (HintClueObjects hint in manager.HintClueObjects)
                Check(scene, hint);
        }
    }

    private static void Check(CheckedScene scene, HintClueObjects hint)
    {
        if (hint is { HintType: HintType.BG or HintType.ZoomShot or HintType.DirectCollect, Button: null })
            scene.Mistake(hint, $"what does hint {hint.UniqueID} point at? It needs a Button");
        if (hint is { HintType: HintType.Inventory, InventoryObjectUniqueID: -1 })
            scene.Mistake(hint, $"which thing is hint {hint.UniqueID} about? It needs an InventoryObjectUniqueID");
        if (hint is { HintType: HintType.Solving, IsLast: true, Button: not null })
            scene.Mistake(hint, $"a wrong try would tick hint {hint.UniqueID} off: its puzzle completes it, so it needs no Button", nameof(hint.Button));
        if (hint is { IsLast: true, Puzzle: not null })
            scene.Mistake(hint, $"whoever only looks into the puzzle would tick hint {hint.UniqueID} off: its end completes it, so leave out IsLast",
                nameof(hint.IsLast));
    }

    private static void CheckRooms(CheckedScene scene, BaseHintManager manager)
    {
        List<Node> rooms = scene.All<BaseLevelManager>().FirstOrDefault()?.BGs ?? [];
        foreach (HintClueObjects hint in manager.HintClueObjects.Where(hint => hint.Room != null && !rooms.Contains(hint.Room)))
            scene.Mistake(hint, $"{hint.Room!.Name} is no room of this level", nameof(hint.Room));
        if (manager.HintBGStartIndex.Length == 0)
        {
            if (manager.HintClueObjects.TrueForAll(hint => hint.Room == null))
                scene.Mistake(manager, "no hint would ever be offered: say in the header of its rows in which Room they are", nameof(manager.HintClueObjects));
            return;
        }

        int[] rows = manager.HintBGStartIndex;
        if (rows.Length < 2 || !rows.SequenceEqual(rows.Order()) || rows[^1] > manager.HintClueObjects.Count)
            scene.Mistake(manager, $"should name the row at which each background's hints begin, and the end: 0 to {manager.HintClueObjects.Count}",
                nameof(manager.HintBGStartIndex));
    }
}
