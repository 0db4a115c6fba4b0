namespace Game.Tests.Levels.Level732;

/// <summary>Level 732 after its opening, when the phone has shown the task.</summary>
internal sealed class BargeGame : BuiltLevel
{
    private const float PhoneSeconds = 8;

    public BargeGame()
        : base(732)
    {
        while (!HasFlag("StartingTextPlayed"))
        {
            ReadNextLine();
            Player.Wait(0.3f);
        }

        Player.Wait(PhoneSeconds);
    }
}
