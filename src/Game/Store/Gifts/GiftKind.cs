using Zeph;

namespace Korb_Mirel;

/// <summary>The kinds of gifts in the daily basket.</summary>
public enum GiftKind
{
    Gold,
    Keys,
    Minutes, // Of playing time in mini-games.
    Lives,
}

public static class GiftKinds
{
    /// <summary>Whether the player can use gifts of this kind. Minutes and lives are of use only if any mini-game counts them.</summary>
    public static bool IsOfUse(this GiftKind kind) => kind switch
    {
        GiftKind.Minutes => UtilityData.allTimerState.Length > 0,
        GiftKind.Lives => UtilityData.allLifeLeftSatte.Length > 0,
        _ => true,
    };
}
