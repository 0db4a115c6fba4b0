using Quor_Common;

namespace Game.Tests.Levels.Level718;

/// <summary>The level after Oda's first words, with the player in the vat room.</summary>
public sealed class Dyehouse : BuiltLevel
{
    public Dyehouse()
        : base(718)
    {
        Player.Until(Listen);
        while (Level.AnimationCanvas!.IsOn || Listen())
            Player.Wait(0.3f);
        Level.ChangeToBG(1);
        Player.Wait(1);
    }

    public static bool Remembers(string flag) => SaveManager.LevelData.customSave.Contains(flag);
}
