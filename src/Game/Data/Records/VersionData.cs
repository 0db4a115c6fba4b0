using Engine;

namespace Korb_Mirel;

/// <summary>Which one-time cleanups of downloaded content were done.</summary>
[Savable]
public sealed class VersionData
{
    public bool IsCurrentVersion236;
    public bool IsCurrentVersionEarnedCoins6;
    public bool IsCurrentFullpromotion;
}
