using Engine;

namespace Quor_Common.Quor_Level_720;

/// <summary>Chooses the next hint of level 720 where several things could be done, but one of them leads on.</summary>
public sealed class HintManager_720 : NewBaseHintManager
{
    public void _ChangSelecteHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    public override void ShowBGHint()
    {
        if (Next() is { } hint)
            Show(hint);
        else
            base.ShowBGHint();
    }

    private int? Next() => BaseLevelManager.CurrentBGIndex switch
    {
        2 when IsDone(Hint.Heaps) && !IsDone(Hint.Case) => Hint.Case,
        1 when AreDone(Hint.Pole, Hint.Ashes) && !IsDone(Hint.Hatch) => Hint.Hatch,
        1 when AreDone(Hint.Door, Hint.King, Hint.Ashes, Hint.LayCarpet) && !IsDone(Hint.Neck) => Hint.Neck,
        _ => null,
    };
}
