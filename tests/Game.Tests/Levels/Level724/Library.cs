using Quor_Common;

namespace Game.Tests.Levels.Level724;

/// <summary>The level after its first words.</summary>
public sealed class Library : BuiltLevel
{
    public Library()
        : base(724)
    {
        Level.AddCustomStringToSaveData("StartingTextPlayed");
        Restart();
    }

    public static bool Remembers(string flag) => SaveManager.LevelData.customSave.Contains(flag);
}
