using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Chooses the next hint of the first level where the order of the list alone would mislead. Its rules are tried from the top;
/// the first that applies decides. Hints are called as in hints.scene.
/// </summary>
public sealed partial class HintManager_716 : NewBaseHintManager
{
    public LevelManager_716 levelManager_716 = null!;

    /// <summary>The next request inside a close-up begins from this hint.</summary>
    public void ChangeValue([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    public override void LoadFromSaveData()
    {
        base.LoadFromSaveData();
        if (IsDone(Hint.CupboardLock))
            SetNextHint(Hint.Cupboard, Hint.WinchHandle);
        if (IsDone(Hint.CaseLock))
            SetNextHint(Hint.Case, Hint.Blade);
    }

    /// <summary>What a close-up holds is found; the next hint starts from the close-up itself.</summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.CupboardLock when IsDone(Hint.CupboardLock):
                SelectHint(Hint.Cupboard);
                SetNextHint(Hint.Cupboard, Hint.WinchHandle);
                break;
            case Hint.CaseLock when IsDone(Hint.CaseLock):
                SelectHint(Hint.Case);
                SetNextHint(Hint.Case, Hint.Blade);
                break;
            case (>= Hint.LaySeaHorse and <= Hint.Latch) or Hint.Bell or Hint.Serve:
                SelectHint(Hint.Table);
                break;
            case Hint.Ducks or Hint.Loaf or Hint.SecondLoaf:
                UpdateCloseUpHint(Hint.Chest, Hint.Loaf, Hint.SecondLoaf);
                break;
            case >= Hint.BladeIn and <= Hint.MoreSlices:
                UpdateCloseUpHint(Hint.Slicer, Hint.Slices, Hint.MoreSlices);
                break;
        }
    }
}
