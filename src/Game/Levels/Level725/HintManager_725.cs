using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>Chooses the next hint where the order of the list alone would mislead.</summary>
public sealed class HintManager_725 : NewBaseHintManager
{
    /// <summary>The next request inside a close-up begins from this hint.</summary>
    public void ChangeHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    /// <summary>The net is mended: now for what it has caught.</summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        if (hintClueObject.UniqueID == Hint.Mend)
            SelectHint(Hint.Net);
    }
}
