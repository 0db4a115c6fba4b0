namespace Zeph;

// Events within levels.
public static partial class UtilityClass
{
    public static void AnalyticsLevelStart(int levelNumber) => LogEvent("LEVEL_START", ("Level", "number"), ("LevelNumber", levelNumber));

    public static void AnalyticsLevelEnd(int levelNumber) => LogEvent("LEVEL_END", ("Level", "number"), ("LevelNumber", levelNumber));

    public static void AnalyticsLevelCategoryLevelStateEventStart(int levelCategory, int levelNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "LEVEL_START", "LEVEL_START");

    public static void AnalyticsLevelCategoryFirstTimeLevelCompletedEvent(int levelCategory, int levelNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "LEVEL_COMPLETED_FIRST_TIME", "LEVEL_COMPLETED_FIRST_TIME");

    public static void AnalyticsLevelCategoryLevelCompletedEvent(int levelCategory, int levelNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "LEVEL_COMPLETED", "LEVEL_COMPLETED");

    public static void AnalyticsLevelExitToLevelsEvent(int levelCategory, int levelNumber, int progress) =>
        LogLevelEvent(levelCategory, levelNumber, $"LEVEL_EXIT_TO_LEVELS_{levelNumber}", $"LEVEL_PROGRESS_{ReturnProgressToString(progress)}");

    public static void AnalyticsLevelExitToHomeEvent(int levelCategory, int levelNumber, int progress) =>
        LogLevelEvent(levelCategory, levelNumber, $"LEVEL_EXIT_TO_HOME_{levelNumber}", $"LEVEL_PROGRESS_{ReturnProgressToString(progress)}");

    public static void AnalyticsLevelExitToLevelQuitEvent(int levelCategory, int levelNumber, int progress) =>
        LogLevelEvent(levelCategory, levelNumber, $"LEVEL_EXIT_LEVEL_QUIT_{levelNumber}", $"LEVEL_PROGRESS_{ReturnProgressToString(progress)}");

    public static void AnalyticsLevelPuzzleSkipEvent(int levelCategory, int levelNumber, int puzzleNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "PUZZLE_SKIP", $"PUZZLE_NUMBER_{puzzleNumber}");

    public static void AnalyticsLevelPuzzleVideoEvent(int levelCategory, int levelNumber, int puzzleNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "PUZZLE_VIDEO", $"PUZZLE_NUMBER_{puzzleNumber}");

    public static void AnalyticsLevelPuzzlePaidHintEvent(int levelCategory, int levelNumber, int puzzleNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "PUZZLE_PAID_HINT", $"PUZZLE_NUMBER_{puzzleNumber}");

    public static void AnalyticsLevelMiniGameSkipEvent(int levelCategory, int levelNumber, int minigameNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "MINIGAME_SKIP", $"MINIGAME_NUMBER_{minigameNumber}");

    public static void AnalyticsLevelMiniGamePaidHintEvent(int levelCategory, int levelNumber, int minigameNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "MINIGAME_PAID_HINT", $"MINIGAME_NUMBER_{minigameNumber}");

    public static void AnalyticsLevelSolvingSkipEvent(int levelCategory, int levelNumber, int solvingNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "SOLVING_SKIP", $"SOLVING_NUMBER_{solvingNumber}");

    public static void AnalyticsLevelHiddenGameSkipEvent(int levelCategory, int levelNumber, int hiddenGameNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "HIDDEN_GAME_SKIP", $"HIDDEN_GAME_NUMBER_{hiddenGameNumber}");

    public static void AnalyticsLevelHiddenGamePaidHintEvent(int levelCategory, int levelNumber, int hiddenGameNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "HIDDEN_GAME_PAID_HINT", $"HIDDEN_GAME_NUMBER_{hiddenGameNumber}");

    public static void AnalyticsPuzzleOpened(string currentLevel, int puzzleNumber) =>
        LogEvent("PUZZLE_OPENED", ("PUZZLE_OPENED", $"{currentLevel}Puzzle_{puzzleNumber}"));

    public static void AnalyticsPuzzleClosed(string currentLevel, int puzzleNumber) =>
        LogEvent("PUZZLE_CLOSED", ("PUZZLE_CLOSED", $"{currentLevel}Puzzle_{puzzleNumber}"));

    public static void AnalyticsPuzzleCompleted(string currentLevel, int puzzleNumber) =>
        LogEvent("PUZZLE_COMPLETED", ("PUZZLE_COMPLETED", $"{currentLevel}Puzzle_{puzzleNumber}"));

    public static void AnalyticsPuzzleTimerChallengeAccepted(string currentLevel, int puzzleNumber) =>
        LogEvent("PUZZLE_TIMER_CHALLENGE_ACCEPT", ("PUZZLE_TIMER_CHALLENGE_ACCEPT", $"{currentLevel}Puzzle_{puzzleNumber}"));

    public static void AnalyticsPuzzleTimerChallengeDecline(string currentLevel, int puzzleNumber) =>
        LogEvent("PUZZLE_TIMER_CHALLENGE_DECLINE", ("PUZZLE_TIMER_CHALLENGE_DECLINE", $"{currentLevel}Puzzle_{puzzleNumber}"));

    public static void AnalyticsPuzzleMovesBuyMovesWatchAD(string currentLevel, int puzzleNumber) =>
        LogEvent("PUZZLE_MOVES_BUY", ("PUZZLE_MOVES_BUY_WATCH_AD", $"{currentLevel}Puzzle_{puzzleNumber}"));

    public static void AnalyticsPuzzleMovesBuyMovesUseCoins(string currentLevel, int puzzleNumber) =>
        LogEvent("PUZZLE_MOVES_BUY", ("PUZZLE_MOVES_BUY_USE_COINS", $"{currentLevel}Puzzle_{puzzleNumber}"));

    public static void AnalyticsPuzzleMovesBuyMoves(string currentLevel, int puzzleNumber, int movesCount) =>
        LogEvent("PUZZLE_MOVES_BUY", ("PUZZLE_MOVES_BUY", $"{currentLevel}Puzzle_{puzzleNumber}MOVES_{movesCount}"));
}
