using Quor_Common;

namespace Game.Tests.Levels.Level727;

/// <summary>The level after its first words.</summary>
public sealed class CustomsHouse : BuiltLevel
{
    public CustomsHouse()
        : base(727)
    {
        Level.AddCustomStringToSaveData("CutsnceOneHasEnded");
        Level.AddCustomStringToSaveData("firstchartertext");
        Restart();
    }

    public static bool Remembers(string flag) => SaveManager.LevelData.customSave.Contains(flag);
}
