namespace Zeph;

/// <summary>A chapter's difficulty.</summary>
public enum ChapterState
{
    Beginner,
    Easy,
    Intermediate,
    Expert,
}
