using Quor_Common;

namespace Game.Tests.Levels.Level735;

/// <summary>Level 735 after its opening.</summary>
public sealed class BargeGame : BuiltLevel
{
    public BargeGame()
        : base(735)
    {
        Player.Wait(1);
        Player.Tap("SkipCut");
        Player.Wait(6); // Until then, the phone is shown.
    }

    public static bool HasFlag(string flag) => SaveManager.LevelData.customSave.Contains(flag);

    /// <summary>Opens the close-up with this number, even if the player couldn't get there yet.</summary>
    public void OpenCloseUp(int view)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(view, false);
        Player.Wait(0.5f);
    }
}
