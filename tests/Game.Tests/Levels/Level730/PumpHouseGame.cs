namespace Game.Tests.Levels.Level730;

/// <summary>Level 730 after its opening, when the phone has shown the task.</summary>
internal sealed class PumpHouseGame : BuiltLevel
{
    private const float PhoneSeconds = 8;

    public PumpHouseGame()
        : base(730)
    {
        Player.Tap("SkipButton");
        Player.Wait(PhoneSeconds);
    }

    /// <summary>Opens the close-up with this number, even if the player couldn't get there yet.</summary>
    public void OpenCloseUp(int closeUp)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(closeUp, false);
        Player.Wait(0.5f);
    }
}
