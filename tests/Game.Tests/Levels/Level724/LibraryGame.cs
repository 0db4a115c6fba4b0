namespace Game.Tests.Levels.Level724;

/// <summary>Level 724 after its opening text.</summary>
public sealed class LibraryGame : BuiltLevel
{
    public LibraryGame()
        : base(724)
    {
        Level.AddCustomStringToSaveData("StartingTextPlayed");
        Restart();
    }
}
