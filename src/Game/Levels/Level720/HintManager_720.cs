using Engine;

namespace Quor_Common.Quor_Level_720;

/// <summary>Chooses the next hint in level 720 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_720 : NewBaseHintManager
{
    /// <summary>Sets which hint comes next in the open close-up. Called when a close-up opens.</summary>
    /// <param name="id">Id of the hint that leads into the close-up. The hint in its <see cref="HintClueObjects.NextHintID"/> comes next.</param>
    public void _ChangSelecteHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    public override void ShowBGHint()
    {
        if (Next() is { } hint)
            Show(hint);
        else
            base.ShowBGHint();
    }

    /// <summary>Returns the id of a hint to offer now although others stand before it in the list; null if the list's order is right.</summary>
    private int? Next() => BaseLevelManager.CurrentBGIndex switch
    {
        2 when IsDone(Hint.Heaps) && !IsDone(Hint.Case) => Hint.Case,
        1 when AreDone(Hint.Pole, Hint.Ashes) && !IsDone(Hint.Hatch) => Hint.Hatch,
        1 when AreDone(Hint.Door, Hint.King, Hint.Ashes, Hint.LayCarpet) && !IsDone(Hint.Neck) => Hint.Neck,
        _ => null,
    };
}
