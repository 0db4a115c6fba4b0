// How many stars a level pays in the games that don't decide it themselves, and by how much the player's rewards are multiplied.
namespace Korb_Mirel;

public sealed partial class EarnCoinManager
{
    // Stars that the levels of games 1, 5, 3 and 4 pay. For games 1 and 5 the list begins again after ten levels.
    private static readonly int[] _goldCoins1 = [5, 5, 10, 10, 15, 15, 15, 20, 20, 20];
    private static readonly int[] _goldCoins5 = [5, 10, 10, 10, 10, 15, 15, 20, 20, 25];
    private static readonly int[] _goldCoins3 = [5, 5, 10, 10, 10, 10, 15, 15, 15, 15, 15, 15, 20, 20, 20, 20, 25, 25, 25, 25];
    private static readonly int[] _goldCoins4 = [5, 5, 5, 10, 10, 10, 15, 15, 20, 25];

    // Stars that the levels of game 2 pay: at first, and once the player has reached the last one.
    private static readonly int[] _goldCoins2 = [.. Enumerable.Repeat(3, 24), .. Enumerable.Repeat(25, 6)];
    private static readonly int[] _goldCoins2Later =
        [.. Enumerable.Repeat(2, 6), .. Enumerable.Repeat(10, 4), .. Enumerable.Repeat(15, 8), .. Enumerable.Repeat(20, 6), .. Enumerable.Repeat(25, 6)];

    /// <summary>
    /// By how much the player's rewards in small games are multiplied: 1 to 4. A multiplier that was bought for good counts before one for a day, even if the
    /// latter is higher.
    /// </summary>
    public static int Multiplier => Data switch
    {
        { memoryGameData.EarnedCoins4X: true } => 4,
        { memoryGameData.EarnedCoins3X: true } => 3,
        { memoryGameData.EarnedCoins2X: true } => 2,
        { SubcriptionType4x: true } => 4,
        { SubcriptionType3x: true } => 3,
        { SubcriptionType2x: true } => 2,
        _ => 1,
    };

    /// <summary>Stars that a level of the open small game pays, without the multiplier. Null for games that decide it themselves.</summary>
    /// <param name="level">As the game saves it: from 1 in games 1 and 5, otherwise from 0. In game 6, it is the number of stars itself.</param>
    public static int? RewardOf(int level) => Game switch
    {
        1 => _goldCoins1[level <= 0 ? 0 : (level - 1) % 10],
        5 => _goldCoins5[level <= 0 ? 0 : (level - 1) % 10],
        2 => ValueAt(Data.EarnCoinsP2OnceCompleted || level >= _goldCoins2.Length - 1 ? _goldCoins2Later : _goldCoins2, level),
        3 => ValueAt(_goldCoins3, level),
        4 => ValueAt(_goldCoins4, level),
        6 => level,
        _ => null,
    };

    /// <summary>Returns the number of stars that a table has for a level. For levels beyond its end, returns the last entry.</summary>
    /// <param name="level">From 0.</param>
    private static int ValueAt(int[] table, int level) => table[Math.Clamp(level, 0, table.Length - 1)];
}
