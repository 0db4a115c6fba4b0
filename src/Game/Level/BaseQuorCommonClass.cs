using System.Numerics;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Ways, names and rewards. What helps cost stands in BaseQuorCommonClass.Prices.cs.</summary>
public static partial class BaseQuorCommonClass
{
    /// <summary>Helps are paid for in gold; otherwise in hints, skips and films.</summary>
    public static bool UseOnlyCoins = true;

    public static string EarnedCoinsPuzzleManagerPath = "Earned Coins/Quor Earn Coin Manager";
    public static string QuorMainMenuSceneName = "Quor Main Menu";

    /// <summary>Puzzles that were solved without a skip pay something.</summary>
    public static bool GiveRewardOnComplete;
    public static int SOLVING_COMPLETE_REWARD_VALUE = 1;
    public static int PUZZLE_COMPLETE_REWARD_VALUE = 2;
    public static int MINI_GAME_COMPLETE_REWARD_VALUE = 2;
    public static int HIDDEN_GAME_COMPLETE_REWARD_VALUE = 2;

    /// <summary>What levels tell about themselves while they are being built. Nothing listens in the finished game.</summary>
    public static void ShowDebugText(string debugText, string textColor, int logType) { }

    /// <summary>The text with another letter in one place; the same if it has no such place.</summary>
    public static string ChangeCharInString(string str, int index, char c) =>
        Zeph.UtilityClass.ChangeCharacterOfString(str, index, c);

    /// <summary>How large a thing is shown on the phone.</summary>
    public static Vector2 GetInventoryCollectImageSize(EnumLevelCategory category) => category switch
    {
        EnumLevelCategory.Quor7 => new Vector2(300, 275),
        EnumLevelCategory.Quor14 => new Vector2(497, 497),
        _ => new Vector2(225, 175),
    };

    public static string GetQuorGameManagerName(EnumLevelCategory category) => $"Quor {(int)category + 1} Game Manager";
}
