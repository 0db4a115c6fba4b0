using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>Where the player is in the paving, and how many hints are left.</summary>
public static class GameState
{
    /// <summary>Slabs can be picked up.</summary>
    public static bool canPlay = true;

    private const string LevelKey = "level", WorldKey = "world", HintKey = "hint_10";

    private static Preferences Kept => App.Current.Preferences;

    public static int getCurrentLevel() => Kept.Number(LevelKey);

    public static void setLevel(int level) => Kept.Set(LevelKey, level);

    public static int getCurrentWorld() => Kept.Number(WorldKey);

    public static void setWorld(int world) => Kept.Set(WorldKey, world);

    public static int getHintCount() => Kept.Number(HintKey);

    public static void setHintCount(int count) => Kept.Set(HintKey, count);
}
