using Quor_Common;

namespace Game.Tests.Levels.Level734;

/// <summary>Level 734 after its opening text.</summary>
public sealed class StageGame : BuiltLevel
{
    public StageGame()
        : base(734) => Player.Tap("Story/Told");

    public static bool HasFlag(string flag) => SaveManager.LevelData.customSave.Contains(flag);

    /// <summary>Opens the close-up with this number, even if the player couldn't get there yet.</summary>
    public void OpenCloseUp(int view)
    {
        Player.Wait(5); // Until then, the phone is shown.
        Level.ZoomShotManager!.OpenNewZoomShot(view, false);
        Player.Wait(0.5f);
    }
}
