namespace Game.Tests.Levels.Level734;

/// <summary>Level 734 after its opening text.</summary>
public sealed class StageGame : BuiltLevel
{
    public StageGame()
        : base(734) => Player.Tap("Story/Told");

    public override void OpenCloseUp(int closeUp)
    {
        Player.Wait(5); // Until then, the phone is shown.
        base.OpenCloseUp(closeUp);
    }
}
