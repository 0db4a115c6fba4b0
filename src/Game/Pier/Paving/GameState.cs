using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>The player's level and number of hints in Crazy Paving. They are saved in the preferences.</summary>
public static class GameState
{
    /// <summary>
    /// Whether the player of Crazy Paving can move its slabs. False from the moment when they fill the hole until another level is shown. Not saved.
    /// </summary>
    public static bool canPlay = true;

    private const string LevelKey = "level", WorldKey = "world", HintKey = "hint_10";

    private static Preferences Saved => App.Current.Preferences;

    /// <summary>Number of the current level of Crazy Paving within its world, a group of levels. From 1; 0 if the player has never opened the game.</summary>
    public static int getCurrentLevel() => Saved.Number(LevelKey);

    public static void setLevel(int level) => Saved.Set(LevelKey, level);

    /// <summary>
    /// Number of the current world, which is one of the four groups of levels in Crazy Paving. From 1; 0 if the player has never opened the game.
    /// </summary>
    public static int getCurrentWorld() => Saved.Number(WorldKey);

    public static void setWorld(int world) => Saved.Set(WorldKey, world);

    public static int getHintCount() => Saved.Number(HintKey);

    public static void setHintCount(int count) => Saved.Set(HintKey, count);
}
