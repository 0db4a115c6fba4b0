using Quor_Common;

namespace Game.Tests.Levels.Level735;

/// <summary>The level after its opening.</summary>
public sealed class Barge : BuiltLevel
{
    public Barge()
        : base(735)
    {
        Player.Wait(1);
        Player.Tap("SkipCut");
        Player.Wait(6); // The phone lies over everything.
    }

    public static bool Remembers(string flag) => SaveManager.LevelData.customSave.Contains(flag);

    /// <summary>Opens a view though its way in isn't open yet.</summary>
    public void LookAt(int view)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(view, false);
        Player.Wait(0.5f);
    }
}
