namespace Korb_Mirel;

/// <summary>A level's state on the chapter's map. Saved games contain the numbers.</summary>
public enum LevelState
{
    UNLOCK_STATE = 1,
    LOCK_STATE = 2,
    COMPLETED_STATE = 3,

    /// <summary>Entered, and not completed since then.</summary>
    CURRENTLY_PLAYING_STATE = 4,
    RESUME_STATE = 5,
}
