using Korb_Mirel;

namespace Zeph;

/// <summary>A chapter that is the second part of another one, with the numbers of its first and last level, which continue those of the first part.</summary>
public sealed class ChapterDataPart
{
    public EnumLevelCategory levelCategory;
    public int startLevel;
    public int endLevel;
}
