using Zeph;

namespace Korb_Mirel;

/// <summary>What Gudrun Bisk puts into her basket.</summary>
public enum GiftKind
{
    Gold,
    Keys,
    Minutes, // Of play in the small games.
    Lives,
}

public static class GiftKinds
{
    /// <summary>Minutes and lives are of use only where a small game counts them.</summary>
    public static bool IsOfUse(this GiftKind kind) => kind switch
    {
        GiftKind.Minutes => UtilityData.allTimerState.Length > 0,
        GiftKind.Lives => UtilityData.allLifeLeftSatte.Length > 0,
        _ => true,
    };
}
