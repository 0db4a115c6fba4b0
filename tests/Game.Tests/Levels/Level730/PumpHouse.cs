namespace Game.Tests.Levels.Level730;

/// <summary>The level when the opening is over and the phone has shown the task.</summary>
internal sealed class PumpHouse : BuiltLevel
{
    private const float PhoneSeconds = 8;

    public PumpHouse()
        : base(730)
    {
        Player.Tap("SkipButton");
        Player.Wait(PhoneSeconds);
    }

    public void Look(int closeUp)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(closeUp, false);
        Player.Wait(0.5f);
    }
}
