using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>Chooses the next hint in level 725 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_725 : NewBaseHintManager
{
    /// <summary>Sets which hint comes next in the open close-up. Called when a close-up opens.</summary>
    /// <param name="id">Id of the hint that leads into the close-up. The hint after it comes next: see <see cref="HintClueObjects.NextHintID"/>.</param>
    public void ChangeHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    /// <summary>When the player has mended the torn net, lets the hints of the net's close-up begin anew. They then lead to the fish in the net.</summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        if (hintClueObject.UniqueID == Hint.Mend)
            SelectHint(Hint.Net);
    }
}
