using Engine;

namespace Korb_Mirel;

/// <summary>
/// The daily level, called the board of the day: one level of a small game, the same for all players, and another one each day. It can be won once, pays as
/// usual, and leads back to the map. It doesn't change which level of that game the player has reached: while it is open,
/// <see cref="Quor_Common.EarnedCoinsPuzzleManager"/> doesn't save that.
/// </summary>
public static class BoardOfTheDay
{
    private const int Stride = 7; // From one board of a game to its next. Has no common divisor with the numbers below, so that each board gets its day.

    // The games that take turns, and how many of their first levels take part; later ones need practice. Games with random levels can't take part.
    private static readonly (int Game, int Boards)[] _games = [(2, 30), (11, 109), (3, 20), (10, 118), (12, 11)];

    private static int _openedDay; // The day whose board is open. That may be yesterday's, if it was opened before midnight.

    /// <summary>Whether the small game that was opened last shows the board of the day, not its usual levels. Stays true after the game is left.</summary>
    public static bool IsOpen { get; internal set; }

    /// <summary>The small game from which today's level is taken.</summary>
    public static SmallGame Game => SmallGame.Of(_games[Day % _games.Length].Game);

    /// <summary>Number of today's board among the levels of its game, from 1.</summary>
    public static int Board => BoardOf(Day);

    /// <summary>Like <see cref="Board"/>, but for the day on which the player has opened the board, as midnight may have passed since.</summary>
    internal static int OpenedBoard => BoardOf(_openedDay);

    /// <summary>Whether the player has won today's board.</summary>
    public static bool IsWon => DataManager.Instance.gameData.DayOfLastBoard == Day;

    /// <summary>Time until midnight in the player's time zone, when the next board comes.</summary>
    public static TimeSpan UntilNext => TimeSpan.FromDays(1) - App.Current.Time.Today.TimeOfDay;

    private static int Day => DateOnly.FromDateTime(App.Current.Time.Today).DayNumber;

    public static void Open(LoadingPage loadingPage)
    {
        Game.Open(loadingPage);
        IsOpen = true;
        _openedDay = Day;
    }

    /// <summary>Marks the open board as won. Doesn't save: that happens when the caller pays the reward.</summary>
    internal static void MarkWon() => DataManager.Instance.gameData.DayOfLastBoard = _openedDay;

    private static int BoardOf(int day) => 1 + (day / _games.Length * Stride % _games[day % _games.Length].Boards);
}
