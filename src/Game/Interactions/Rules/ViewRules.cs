using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>Checks that close-ups and panels show something, can be opened, and close for good only when all things in them were taken.</summary>
internal sealed class ViewRules : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        foreach (CloseUpRecord view in scene.All<CloseUpRecord>())
        {
            if (view.View == null)
                scene.Mistake(view, $"what is seen in it? Write {(view is ZoomShots ? nameof(ZoomShots.ZoomShotObject) : nameof(InnerPanels.InnerPanel))}");
            if (view is ZoomShots { TriggerButton: null })
                scene.Mistake(view, "what opens it? A close-up needs a TriggerButton");
            string index = view is ZoomShots ? nameof(InventoryObjectCollectable.ZoomShotIndex) : nameof(InventoryObjectCollectable.InnerPanelIndex);
            int inside = scene.All<InventoryObjectCollectable>()
                .Count(piece => (view is ZoomShots ? piece.ZoomShotIndex : piece.InnerPanelIndex) == view.UniqueID);
            if (view.NumberOfCollectableObjects > 0 && inside != view.NumberOfCollectableObjects)
            {
                string when = inside > view.NumberOfCollectableObjects ? "would be done too early" : "would never be done";
                scene.Mistake(view, $"{when}: {inside} things name it as their {index}", nameof(view.NumberOfCollectableObjects));
            }

            CheckNext(scene, view, view.DoNextOnComplete, view.NextID);
        }
    }

    /// <summary>Reports a mistake if something opens a close-up or panel at its end that doesn't exist.</summary>
    /// <param name="record">The step, close-up or panel at whose end the other one opens.</param>
    /// <param name="next">What happens at that end. Values that open nothing are always right.</param>
    /// <param name="id">Id of the close-up or panel to open.</param>
    public static void CheckNext(CheckedScene scene, object record, DoNextOnComplete next, int id)
    {
        if (next == DoNextOnComplete.OpenZS && !scene.All<ZoomShots>().Any(shot => shot.UniqueID == id))
            scene.Mistake(record, $"opens the close-up {id} next, but there is none", "NextID");
        if (next == DoNextOnComplete.OpenIP && !scene.All<InnerPanels>().Any(panel => panel.UniqueID == id))
            scene.Mistake(record, $"opens the panel {id} next, but there is none", "NextID");
    }
}
