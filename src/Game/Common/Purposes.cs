namespace Korb_Mirel;

/// <summary>The helps in a level for which a player can pay gold.</summary>
public enum DeductGoldCoinCountID
{
    LEVEL_HINT = 1,
    PUZZLE_HINT,
    SOLVING_HINT,
    HIDDEN_GAME_HINT,
    MINI_GAME_HINT,
    PUZZLE_OUT_OF_MOVES_USE_COINS,
    MINI_GAME_OUT_OF_MOVES_USE_COINS,
    LEVEL_VIDEO,
    PUZZLE_VIDEO,
    LEVEL_SKIP,
    PUZZLE_SKIP,
    MINI_GAME_SKIP,
    SOLVING_SKIP,
    HIDDEN_GAME_SKIP,
}

/// <summary>What a player can buy in a level with hints. Hints are counted like money (<see cref="GameData.HintCount"/>).</summary>
public enum DeductHintCountID
{
    SHOW_HINT = 1,
    SHOW_PUZZLE_HINT,
    SHOW_SOLVING_HINT,
    SHOW_HIDDEN_GAME_HINT,
    SHOW_MINI_GAME_HINT,
    SHOW_PUZZLE_OUT_OF_MOVES_USE_HINT,
    SHOW_MINI_GAME_OUT_OF_MOVES_USE_HINT,
    SHOW_PUZZLE_EASY_MODE,
    SHOW_PUZZLE_MEDIUM_MODE,
}

/// <summary>What a player can skip in a level. It costs skips, which are counted like money (<see cref="GameData.SkipCount"/>).</summary>
public enum DeductSkipCountID
{
    SHOW_SKIP = 1,
    SHOW_PUZZLE_SKIP,
    SHOW_MINI_GAME_SKIP,
    SHOW_SOLVING_SKIP,
    SHOW_HIDDEN_GAME_SKIP,
}

/// <summary>
/// Pages that a player can open to see how a level, or a puzzle in it, is solved. They cost walkthroughs, which are counted like money
/// (<see cref="GameData.VideoCount"/>).
/// </summary>
public enum DeductVideoCountID
{
    SHOW_VIDEO = 1,
    SHOW_PUZZLE_VIDEO,
}
