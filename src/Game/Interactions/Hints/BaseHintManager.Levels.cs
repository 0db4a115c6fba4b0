// Methods for the levels' own hint managers, which override ShowBGHint, ShowZoomShotHint and others. Such a choice of hints also runs several times a second
// to find out what the next hint costs. So it may offer a hint, but must not change anything in the level.
using Engine;

namespace Quor_Common;

public partial class BaseHintManager
{
    /// <summary>
    /// Makes the hint with this id the one that the player has followed last. In the open close-up or panel, the hint button then goes on from there. For
    /// events of scenes.
    /// </summary>
    public void changehint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    protected bool IsDone(int id) => GetHintClueObject(id) is { IsCompleted: true };

    protected bool AreDone(params ReadOnlySpan<int> ids) => FirstNotDone(ids) == null;

    /// <summary>Returns the id of the first of these hints that isn't done; null if all are done.</summary>
    protected int? FirstNotDone(params ReadOnlySpan<int> ids)
    {
        foreach (int id in ids)
        {
            if (!IsDone(id))
                return id;
        }

        return null;
    }

    /// <summary>Whether the player has picked up a thing and can still use it.</summary>
    /// <param name="thing">Id of the kind of thing.</param>
    /// <param name="piece">Id of the single thing within its kind, counted from 0.</param>
    protected bool HasThing(int thing, int piece = 0) =>
        BaseLevelManager.InventoryObjectManager?.FindInventoryObjectCollectable(thing, piece) is { IsCollected: true, ObjectLifeTime: not 0 };

    /// <summary>Whether a step of an object was played, such as a drawer that slides out.</summary>
    /// <param name="objectId">Id of the object in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="step">Id of the step within the object.</param>
    protected bool IsPlayed(int objectId, int step = 0) =>
        BaseLevelManager.AnimationManager?.FindAnimationTypes(objectId, step) is { IsDone: true };

    /// <summary>Offers the hint with this id: shows it if it is free, otherwise sells it first.</summary>
    protected void Show(int id) => ShowPopUpHint(GetHintClueObject(id));

    protected void ShowFirstNotDone(params ReadOnlySpan<int> ids)
    {
        if (FirstNotDone(ids) is { } id)
            Show(id);
    }

    /// <summary>
    /// Offers the hint with this id, which lies outside of the open close-up or panel. When it is shown, the room changes or, if the player is there already,
    /// the close-up or panel closes.
    /// </summary>
    protected void ShowWayTo(int id) => ShowPopUpHint(GetHintClueObject(id), true);

    /// <summary>
    /// Offers the first hint of a room, or of the rooms after it, that isn't done, if there is one. When it is shown, the player is taken to its room.
    /// </summary>
    /// <param name="index">Index of the room in <see cref="BaseLevelManager.BGs"/>.</param>
    protected void ShowWayToRoom(int index) => ShowPopUpHint(GetCurrentHintInOrder(index), true);

    /// <summary>
    /// Makes the hint with this id the one that the player has followed last. In the open close-up or panel, the hint button then goes on with the hint that
    /// comes after it (<see cref="HintClueObjects.NextHintID"/>).
    /// </summary>
    protected void SelectHint(int id) => SelectedHint = GetHintClueObject(id);

    /// <summary>Sets which hint follows another one in the same close-up or panel (<see cref="HintClueObjects.NextHintID"/>). This isn't saved.</summary>
    /// <param name="hint">Id of the first hint.</param>
    /// <param name="next">Id of the one that follows it.</param>
    protected void SetNextHint(int hint, int next) => GetHintClueObject(hint)?.NextHintID = next;

    /// <summary>
    /// Updates the hints of a close-up in which several things can be done in any order. To be called by <see cref="OnObjectHintCompleted"/> for each of them:
    /// the next hint is then chosen anew from the beginning of the close-up. When all are done, the hint that leads there is completed and saved, too, and the
    /// next hints lead out of the close-up.
    /// </summary>
    /// <param name="closeUp">Id of the hint that leads into the close-up.</param>
    /// <param name="parts">Ids of the hints for what can be done there.</param>
    protected void UpdateCloseUpHint(int closeUp, params ReadOnlySpan<int> parts)
    {
        SelectHint(closeUp);
        if (!AreDone(parts))
            return;
        CompleteGivenHints(closeUp);
        GetHintClueObject(closeUp)?.IsClose = true;
    }
}
