namespace Korb_Mirel;

/// <summary>How a level stands on the chapter's map.</summary>
public enum LevelState
{
    UNLOCK_STATE = 1,
    LOCK_STATE = 2,
    COMPLETED_STATE = 3,

    /// <summary>Opened, and not completed since.</summary>
    CURRENTLY_PLAYING_STATE = 4,
    RESUME_STATE = 5,
}
