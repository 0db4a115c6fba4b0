namespace Korb_Mirel;

/// <summary>Ids of the same dialogs as <see cref="PopPageID"/>, for levels in which the player pays for helps with gold. The numbers differ.</summary>
public enum PopUpPageID
{
    NOT_ENOUGH_GOLD_COINS,
    LEVEL_HINT,
    LEVEL_VIDEO_PAID,
    LEVEL_VIDEO_PAY,
    PUZZLE_SKIP,
    PUZZLE_HINT,
    PUZZLE_VIDEO_PAID,
    PUZZLE_VIDEO_PAY,
    PUZZLE_EASY_MODE,
    PUZZLE_MEDIUM_MODE,
    SOLVING_SKIP,
    HIDDEN_GAME_HINT,
    HIDDEN_GAME_SKIP,
    MINI_GAME_HINT,
    MINI_GAME_SKIP,
    PUZZLE_SKIP_NEED_COIN,
    MINI_GAME_SKIP_NEED_COIN,
    SOLVING_SKIP_NEED_COIN,
    HIDDEN_GAME_SKIP_NEED_COIN,
    EARN_COIN_PUZZLE_CONVERT,
    SHOW_OFFER_PACK_BEGINNER,
    SHOW_OFFER_PACK_EXPERT,
}
