using Korb_Mirel;

namespace Zeph;

/// <summary>
/// A chapter that is the second part of another one, with the numbers that players see on its first and last level. They continue those of the first part.
/// </summary>
public sealed class ChapterDataPart
{
    public EnumLevelCategory levelCategory;
    public int startLevel;
    public int endLevel;
}
