using Quor_Common;

namespace Game.Tests.Levels.Level734;

/// <summary>The level after its first words.</summary>
public sealed class Stage : BuiltLevel
{
    public Stage()
        : base(734) => Player.Tap("Story/Told");

    public static bool Remembers(string flag) => SaveManager.LevelData.customSave.Contains(flag);

    /// <summary>Opens a view though its way in isn't open yet.</summary>
    public void LookAt(int view)
    {
        Player.Wait(5); // The phone lies over it.
        Level.ZoomShotManager!.OpenNewZoomShot(view, false);
        Player.Wait(0.5f);
    }
}
