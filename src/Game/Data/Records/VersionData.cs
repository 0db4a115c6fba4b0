using Engine;

namespace Korb_Mirel;

/// <summary>Which old downloads were deleted after an update. Each clean-up is done only once.</summary>
[Savable]
public sealed class VersionData
{
    public bool IsCurrentVersion236;
    public bool IsCurrentVersionEarnedCoins6;
    public bool IsCurrentFullpromotion;
}
