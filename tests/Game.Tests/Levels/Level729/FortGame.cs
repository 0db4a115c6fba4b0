namespace Game.Tests.Levels.Level729;

/// <summary>Level 729 after its opening, when the phone has shown the task.</summary>
internal sealed class FortGame : BuiltLevel
{
    private const float PhoneSeconds = 8;

    public FortGame()
        : base(729)
    {
        Player.Tap("SkipButton");
        Player.Wait(PhoneSeconds);
    }
}
