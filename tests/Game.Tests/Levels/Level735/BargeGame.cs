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
}
