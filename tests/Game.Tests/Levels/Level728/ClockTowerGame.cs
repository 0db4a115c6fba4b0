using Quor_Common;

namespace Game.Tests.Levels.Level728;

/// <summary>Level 728 after its first dialogue.</summary>
public sealed class ClockTowerGame : BuiltLevel
{
    public ClockTowerGame()
        : base(728)
    {
        while (!HasFlag("FirstCutSceneEnded") || Player.FindTouchable("ToChimes") == null)
        {
            ReadNextLine();
            Player.Wait(0.3f);
        }
    }

    public static bool HasFlag(string flag) => SaveManager.LevelData.customSave.Contains(flag);

    /// <summary>Opens the close-up with this number, even if the player couldn't get there yet.</summary>
    public void OpenCloseUp(int view)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(view, false);
        Player.Wait(0.5f);
    }
}
