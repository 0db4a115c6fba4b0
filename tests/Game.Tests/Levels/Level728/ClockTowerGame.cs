namespace Game.Tests.Levels.Level728;

/// <summary>Level 728 after its first dialogue.</summary>
public sealed class ClockTowerGame : BuiltLevel
{
    public ClockTowerGame()
        : base(728)
    {
        while (!HasFlag("FirstCutSceneEnded") || Player.FindTouchable("ToChimes") == null)
        {
            ReadNextLine();
            Player.Wait(0.3f);
        }
    }
}
