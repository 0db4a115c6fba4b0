using Quor_Common;

namespace Game.Tests.Levels.Level728;

/// <summary>The level after the keeper's first answers.</summary>
public sealed class ClockTower : BuiltLevel
{
    public ClockTower()
        : base(728)
    {
        while (!Remembers("FirstCutSceneEnded") || Player.FindTouchable("ToChimes") == null)
        {
            ReadNextLine();
            Player.Wait(0.3f);
        }
    }

    public static bool Remembers(string flag) => SaveManager.LevelData.customSave.Contains(flag);

    /// <summary>Opens a view though its way in isn't open yet.</summary>
    public void LookAt(int view)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(view, false);
        Player.Wait(0.5f);
    }
}
