namespace Game.Tests.Levels.Level727;

/// <summary>Level 727 after its opening.</summary>
public sealed class CustomsHouseGame : BuiltLevel
{
    public CustomsHouseGame()
        : base(727)
    {
        Level.AddCustomStringToSaveData("CutsnceOneHasEnded");
        Level.AddCustomStringToSaveData("firstchartertext");
        Restart();
    }
}
