namespace Korb_Mirel;

/// <summary>The state of a level, as the map of its chapter shows it. Saved games contain the numbers.</summary>
public enum LevelState
{
    UNLOCK_STATE = 1,
    LOCK_STATE = 2,
    COMPLETED_STATE = 3,

    /// <summary>The player has entered the level and hasn't completed it since then.</summary>
    CURRENTLY_PLAYING_STATE = 4,
    RESUME_STATE = 5,
}
