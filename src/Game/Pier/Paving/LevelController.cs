using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>Saves how far the player has come in each of the four worlds of Crazy Paving.</summary>
public static class LevelController
{
    private static Preferences Saved => App.Current.Preferences;

    /// <summary>The highest level that the player can open in a world, from 1. In a completed world, it is one more than the world has.</summary>
    /// <param name="world">From 1.</param>
    public static int GetUnlockLevel(int world) => Saved.Number(KeyOf(world), 1);

    public static void SetUnlockLevel(int world, int level) => Saved.Set(KeyOf(world), level);

    private static string KeyOf(int world) => $"unlocked_level_world_{world}";
}
