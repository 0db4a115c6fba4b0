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
    public void ChangeValue([IdOf(typeof(HintClueObjects))] int id) => Select(id);

    public override void LoadFromSaveData()
    {
        base.LoadFromSaveData();
        if (IsDone(Hint.CupboardLock))
            Lead(Hint.Cupboard, Hint.WinchHandle);
        if (IsDone(Hint.CaseLock))
            Lead(Hint.Case, Hint.Blade);
    }

    /// <summary>What a close-up holds is found; the next hint starts from the close-up itself.</summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.CupboardLock when IsDone(Hint.CupboardLock):
                Select(Hint.Cupboard);
                Lead(Hint.Cupboard, Hint.WinchHandle);
                break;
            case Hint.CaseLock when IsDone(Hint.CaseLock):
                Select(Hint.Case);
                Lead(Hint.Case, Hint.Blade);
                break;
            case (>= Hint.LaySeaHorse and <= Hint.Latch) or Hint.Bell or Hint.Serve:
                Select(Hint.Table);
                break;
            case Hint.Ducks or Hint.Loaf or Hint.SecondLoaf:
                GoOnIn(Hint.Chest, Hint.Loaf, Hint.SecondLoaf);
                break;
            case >= Hint.BladeIn and <= Hint.MoreSlices:
                GoOnIn(Hint.Slicer, Hint.Slices, Hint.MoreSlices);
                break;
        }
    }
}
