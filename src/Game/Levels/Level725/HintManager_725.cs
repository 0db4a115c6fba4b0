using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>Chooses the next hint in level 725 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_725 : NewBaseHintManager
{
    /// <summary>Lets the next hint in the open close-up be the one that follows this hint. Called when a close-up opens.</summary>
    public void ChangeHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    /// <summary>When the net is mended, lets the hints of its close-up begin anew, which then lead to the fish in it.</summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        if (hintClueObject.UniqueID == Hint.Mend)
            SelectHint(Hint.Net);
    }
}
