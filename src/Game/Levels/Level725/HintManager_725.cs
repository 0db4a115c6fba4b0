using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>Chooses the next hint in level 725 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_725 : NewBaseHintManager
{
    /// <summary>Sets which hint comes next in the open close-up. Called when a close-up opens.</summary>
    /// <param name="id">Id of the hint that leads into the close-up. The hint in its <see cref="HintClueObjects.NextHintID"/> comes next.</param>
    public void ChangeHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    /// <summary>
    /// Lets the hint button go on in the torn net's close-up after the hint for the net's puzzle: with the puzzle while it is unsolved, then with the fish.
    /// Also called when the player only opens the puzzle.
    /// </summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        if (hintClueObject.UniqueID == Hint.Mend)
            SelectHint(Hint.Net);
    }
}
