using Engine;

namespace Quor_Common.Quor_Level_720;

/// <summary>Chooses the next hint in level 720 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_720 : NewBaseHintManager
{
    /// <summary>Sets the hint that the player's next request inside a close-up goes on from. Called when a close-up opens.</summary>
    public void _ChangSelecteHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    public override void ShowBGHint()
    {
        if (Next() is { } hint)
            Show(hint);
        else
            base.ShowBGHint();
    }

    /// <summary>Returns the hint that must come before those of the list now; null if the list's order is right.</summary>
    private int? Next() => BaseLevelManager.CurrentBGIndex switch
    {
        2 when IsDone(Hint.Heaps) && !IsDone(Hint.Case) => Hint.Case,
        1 when AreDone(Hint.Pole, Hint.Ashes) && !IsDone(Hint.Hatch) => Hint.Hatch,
        1 when AreDone(Hint.Door, Hint.King, Hint.Ashes, Hint.LayCarpet) && !IsDone(Hint.Neck) => Hint.Neck,
        _ => null,
    };
}
