using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>Checks the things that can be picked up: their TotalCount is right, those that open a panel name it, and each can be used at least once.</summary>
internal sealed class ThingRules : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        foreach (InventoryObjects kind in scene.All<InventoryObjects>())
        {
            if (kind.TotalCount != kind.Collectables.Count)
                scene.Mistake(kind, $"TotalCount is {kind.TotalCount}, but there are {kind.Collectables.Count} to be found", nameof(kind.TotalCount));
            if (kind is { HasInnerPanel: true, InnerPanelIDToOpen: -1 })
                scene.Mistake(kind, "which panel does a tap open? Write InnerPanelIDToOpen");
            foreach (InventoryObjectCollectable piece in kind.Collectables)
            {
                if (piece.ObjectLifeTime < 1)
                    scene.Mistake(piece, "how often can it be used? With ObjectLifeTime below 1 it would be gone when the player comes back");
            }
        }
    }
}
