using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Chooses the next hint in level 716 where the order of the list in hints.scene alone would mislead. In each method, the conditions are tried from the top,
/// and the first that holds decides.
/// </summary>
public sealed partial class HintManager_716 : NewBaseHintManager
{
    public LevelManager_716 levelManager_716 = null!;

    /// <summary>Sets which hint comes next in the open close-up. Called when a close-up opens.</summary>
    /// <param name="id">Id of the hint that leads into the close-up. The hint in its <see cref="HintClueObjects.NextHintID"/> comes next.</param>
    public void ChangeValue([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    public override void LoadFromSaveData()
    {
        base.LoadFromSaveData();
        if (IsDone(Hint.CupboardLock))
            SetNextHint(Hint.Cupboard, Hint.WinchHandle);
        if (IsDone(Hint.CaseLock))
            SetNextHint(Hint.Case, Hint.Blade);
    }

    /// <summary>
    /// Lets the hint button go on with what is left to do in a close-up, when the player has done one of several things there, with or without a hint.
    /// </summary>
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
