using System.Numerics;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Constants and small helpers that all levels share. What helps cost stands in BaseQuorCommonClass.Prices.cs.</summary>
public static partial class BaseQuorCommonClass
{
    /// <summary>
    /// Whether helps (hints, skips and walkthroughs) are paid for in gold. If false, the player has a number of hints, of skips and of walkthroughs, and each
    /// help takes one or more of them.
    /// </summary>
    public static bool UseOnlyCoins = true;

    public static string EarnedCoinsPuzzleManagerPath = "Earned Coins/Quor Earn Coin Manager";
    public static string QuorMainMenuSceneName = "Quor Main Menu";

    /// <summary>
    /// Whether puzzles pay gold when they are solved without a skip. At present always false. The constants whose names end in REWARD_VALUE say how much.
    /// </summary>
    public static bool GiveRewardOnComplete;
    public static int SOLVING_COMPLETE_REWARD_VALUE = 1;
    public static int PUZZLE_COMPLETE_REWARD_VALUE = 2;
    public static int MINI_GAME_COMPLETE_REWARD_VALUE = 2;
    public static int HIDDEN_GAME_COMPLETE_REWARD_VALUE = 2;

    /// <summary>Does nothing. Levels pass it messages for their authors.</summary>
    public static void ShowDebugText(string debugText, string textColor, int logType) { }

    /// <summary>Returns the text with one character replaced; the same text if the index is out of range.</summary>
    public static string ChangeCharInString(string str, int index, char c) =>
        Zeph.UtilityClass.ChangeCharacterOfString(str, index, c);

    /// <summary>Returns how large a task's picture can be on the phone that shows the level's tasks, in units of the canvas.</summary>
    public static Vector2 GetInventoryCollectImageSize(EnumLevelCategory category) => category switch
    {
        EnumLevelCategory.Quor7 => new Vector2(300, 275),
        EnumLevelCategory.Quor14 => new Vector2(497, 497),
        _ => new Vector2(225, 175),
    };

    public static string GetQuorGameManagerName(EnumLevelCategory category) => $"Quor {(int)category + 1} Game Manager";
}
