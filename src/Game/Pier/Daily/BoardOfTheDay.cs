using Engine;

namespace Korb_Mirel;

/// <summary>
/// Each day one board of a small game is everybody's. It can be won once, pays as the game does, and leads back to the map. The player's own place in
/// that game stays as it is: while this board is open, the game's host keeps nothing.
/// </summary>
public static class BoardOfTheDay
{
    private const int Stride = 7; // Prime to all numbers below, so that each board has its day.

    // Only games whose boards were made, not dealt, and so many of them as need no practice.
    private static readonly (int Game, int Boards)[] _games = [(2, 30), (11, 109), (3, 20), (10, 118), (12, 11)];

    private static int _openedDay; // It may be won after midnight.

    /// <summary>It is being played, or about to be.</summary>
    public static bool IsOpen { get; internal set; }

    public static SmallGame Game => SmallGame.Of(_games[Day % _games.Length].Game);

    /// <summary>As the game counts them.</summary>
    public static int Board => 1 + (Day / _games.Length * Stride % _games[Day % _games.Length].Boards);

    public static bool IsWon => DataManager.Instance.gameData.DayOfLastBoard == Day;

    public static TimeSpan UntilNext => TimeSpan.FromDays(1) - App.Current.Time.Today.TimeOfDay;

    private static int Day => DateOnly.FromDateTime(App.Current.Time.Today).DayNumber;

    public static void Open(LoadingPage loadingPage)
    {
        Game.Open(loadingPage);
        IsOpen = true;
        _openedDay = Day;
    }

    /// <summary>Saved with the stars that it pays.</summary>
    internal static void MarkWon() => DataManager.Instance.gameData.DayOfLastBoard = _openedDay;
}
