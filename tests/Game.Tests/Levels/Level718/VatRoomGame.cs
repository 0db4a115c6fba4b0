namespace Game.Tests.Levels.Level718;

/// <summary>Level 718 after its first dialogue, with the player in the room of the vats.</summary>
public sealed class VatRoomGame : BuiltLevel
{
    public VatRoomGame()
        : base(718)
    {
        Player.Until(ReadNextLine);
        while (Level.AnimationCanvas!.IsOn || ReadNextLine())
            Player.Wait(0.3f);
        Player.Wait(5); // By then, the phone has shown the first task.
        Level.ChangeToBG(1);
        Player.Wait(1);
    }
}
