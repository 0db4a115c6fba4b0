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
}
