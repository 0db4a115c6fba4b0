using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>Chooses the next hint in level 725 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_725 : NewBaseHintManager
{
    /// <summary>Sets which hint comes next in the open close-up. Called when a close-up opens.</summary>
    /// <param name="id">Id of the hint that leads into the close-up. The hint in its <see cref="HintClueObjects.NextHintID"/> comes next.</param>
    public void ChangeHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    /// <summary>
    /// Called when the player has pressed a hint's button or done what the hint is about, whether it was shown or not. If that is the puzzle of the torn net,
    /// the next hint is about the net's close-up: the puzzle while it is unsolved, then the fish.
    /// </summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        if (hintClueObject.UniqueID == Hint.Mend)
            SelectHint(Hint.Net);
    }
}
