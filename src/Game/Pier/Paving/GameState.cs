using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>The player's level and number of hints in Crazy Paving. They are saved in the preferences.</summary>
public static class GameState
{
    /// <summary>Whether the player can move slabs. False from the moment when the hole is full until another level is shown. Not saved.</summary>
    public static bool canPlay = true;

    private const string LevelKey = "level", WorldKey = "world", HintKey = "hint_10";

    private static Preferences Saved => App.Current.Preferences;

    /// <summary>Number of the current level within its world, from 1; 0 if the player has never opened the game.</summary>
    public static int getCurrentLevel() => Saved.Number(LevelKey);

    public static void setLevel(int level) => Saved.Set(LevelKey, level);

    /// <summary>Number of the current world, from 1; 0 if the player has never opened the game.</summary>
    public static int getCurrentWorld() => Saved.Number(WorldKey);

    public static void setWorld(int world) => Saved.Set(WorldKey, world);

    public static int getHintCount() => Saved.Number(HintKey);

    public static void setHintCount(int count) => Saved.Set(HintKey, count);
}
