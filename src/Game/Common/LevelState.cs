namespace Korb_Mirel;

/// <summary>The state of a level, as the map of its chapter shows it. Saved games contain the numbers.</summary>
public enum LevelState
{
    UNLOCK_STATE = 1,
    LOCK_STATE = 2,
    COMPLETED_STATE = 3,

    /// <summary>The player has entered the level and hasn't completed it since then.</summary>
    CURRENTLY_PLAYING_STATE = 4,

    /// <summary>The game never sets this state. The map shows such a level like the one with which the player continues the chapter.</summary>
    RESUME_STATE = 5,
}
