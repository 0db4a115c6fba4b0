using Engine;

namespace Korb_Mirel;

/// <summary>Changes of stored content that were made once and for all.</summary>
[Savable]
public sealed class VersionData
{
    public bool IsCurrentVersion236;
    public bool IsCurrentVersionEarnedCoins6;
    public bool IsCurrentFullpromotion;
}
