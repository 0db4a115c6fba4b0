using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>How far the player has come in each world.</summary>
public static class LevelController
{
    private static Preferences Kept => App.Current.Preferences;

    /// <summary>The highest level that is open there.</summary>
    public static int GetUnlockLevel(int world) => Kept.Number(KeyOf(world), 1);

    public static void SetUnlockLevel(int world, int level) => Kept.Set(KeyOf(world), level);

    private static string KeyOf(int world) => $"unlocked_level_world_{world}";
}
