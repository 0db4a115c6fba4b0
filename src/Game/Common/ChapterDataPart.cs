using Korb_Mirel;

namespace Zeph;

/// <summary>A chapter that came out as the second part of another: its buttons count on from there.</summary>
public sealed class ChapterDataPart
{
    public EnumLevelCategory levelCategory;
    public int startLevel;
    public int endLevel;
}
