using Korb_Mirel;

namespace Zeph;

/// <summary>
/// A chapter that is the second part of another. Players see its levels numbered from startLevel to endLevel, as they go on from the first part.
/// </summary>
public sealed class ChapterDataPart
{
    public EnumLevelCategory levelCategory;
    public int startLevel;
    public int endLevel;
}
